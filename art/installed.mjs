import {fileURLToPath} from 'node:url';

// A file of an installed package; some packages do not export the files we need.
export const installed = file => fileURLToPath(new URL('node_modules/' + file, import.meta.url));
