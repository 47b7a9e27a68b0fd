/** Where the AI album's photos go in the phone's gallery. */
export const galleryAlbum = 'TAMSA_FAMILY';
