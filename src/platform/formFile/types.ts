/** A local file, as it goes out with a multipart form. */
export interface FormFile {
  uri: string;
  name: string;
  type: string;
}

/** Puts a local file into a form. */
export type AddFormFile = (form: FormData, field: string, file: FormFile) => void;
