import { read, type Read, type Reader } from '../../api';
import { checksum, type Client, nameRecord } from '../../shell';

/** Null only where the key is missing: a null that was sent is an empty text. */
const ifSent: Reader<string | null> = (value) => (value === undefined ? null : read.text(value));

export const schoolProfile = read.recordOrEmpty({
  banner: read.text,
  school_photo: read.list(read.record({ photo: read.text })),
  logo: ifSent,
  all_name: read.nullable(nameRecord),
  all_address: read.nullable(
    read.recordOrEmpty({ address_zh: read.text, address_cn: read.text, address_english: read.text }),
  ),
  // Each of these four holds entries with ";" between them.
  website: read.text,
  email: read.text,
  tel: read.text,
  fax: read.text,
  // The titles and texts of the sections that the school writes itself.
  column1: ifSent,
  column1_value: ifSent,
  column2: ifSent,
  column2_value: ifSent,
  column3: ifSent,
  column3_value: ifSent,
});
export type SchoolProfile = Read<typeof schoolProfile>;

/** The result with which a school without a profile refuses. */
export const noProfile = 2;

export const getProfile = (client: Client) =>
  client.load(
    '/api/app/school/info/get_info',
    [['accessToken', client.token], ['lang', client.language], checksum],
    schoolProfile,
  );
