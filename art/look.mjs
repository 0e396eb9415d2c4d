// A sheet of pictures from content/pictures, six in a row.
import {mkdirSync, readdirSync} from 'node:fs';
import {fileURLToPath} from 'node:url';
import sharp from 'sharp';

const at = path => fileURLToPath(new URL('../' + path, import.meta.url));
/**
 * Arguments are folders below content/pictures. Without any the list is empty, as it is for
 * folders without full-size pictures, and the next line stops with a hint.
 */
const files = process.argv.slice(2).flatMap(folder => readdirSync(at('content/pictures/' + folder)).filter(file => /\.webp$/.test(file) && !file.endsWith('_mini.webp')).map(file => at(`content/pictures/${folder}/${file}`)));
if (!files.length) { console.error('Which folder of content/pictures? For example: art/look photos/yuna'); process.exit(1); }

/**
 * Fewer than six files make a narrower sheet.
 */
const [columns, width, height, gap] = [Math.min(6, files.length), 300, 450, 8];
const tiles = await Promise.all(files.map(file => sharp(file).resize(width, height, {fit: 'contain', background: '#f4dde2'}).png().toBuffer()));
mkdirSync(at('out'), {recursive: true});
// A gap follows each tile but the last, hence the subtraction: seven files give 6 * 308 - 8 = 1840
// by 2 * 458 - 8 = 908 pixels.
await sharp({create: {width: columns * (width + gap) - gap, height: Math.ceil(files.length / columns) * (height + gap) - gap, channels: 3, background: '#fff'}})
  .composite(tiles.map((input, i) => ({input, left: i % columns * (width + gap), top: Math.floor(i / columns) * (height + gap)}))).png().toFile(at('out/look.png'));
