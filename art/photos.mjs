// The photos that the books name in their lists, in the words of these scripts.
export const bookPhotos = () => [];
