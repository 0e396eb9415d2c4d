// Renders missing and changed pictures, and writes the game's picture index.
import {Worker} from 'node:worker_threads';
import {createHash} from 'node:crypto';
import {existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync} from 'node:fs';
import {availableParallelism} from 'node:os';
import {dirname, join, relative} from 'node:path';
import {fileURLToPath} from 'node:url';
import sharp from 'sharp';
import {CAST} from './cast.mjs';
import * as catalogue from './catalogue.mjs';
import {CONTROLS} from './icons.mjs';
import {outline} from './icon-recipes.mjs';
import {vocabulary} from './vocabulary.mjs';

/**
 * Resolved from this module, so the build works from any current folder.
 */
const OUT = fileURLToPath(new URL('../content/pictures', import.meta.url));

// Each file embeds a hash of its source drawing, so no separate build cache is needed.
const fingerprint = job => createHash('sha1').update(JSON.stringify({...job, file: 0, addresses: 0, source: job.source && readFileSync(job.source, 'base64')})).digest('hex').slice(0, 16);
/**
 * A picture that sharp cannot read counts as one without a mark, and is drawn again instead of
 * stopping the build.
 */
async function isCurrent(path, mark) {
  if (!existsSync(path)) return false;
  const {exif} = await sharp(path).metadata().catch(() => ({}));
  return exif?.includes(mark) ?? false;
}

function everyFile(dir) {
  // A folder that does not exist yet gives an empty list. `parentPath` is missing in older Node
  // releases, where `path` holds the folder.
  return existsSync(dir) ? readdirSync(dir, {recursive: true, withFileTypes: true}).filter(f => f.isFile()).map(f => join(f.parentPath ?? f.path, f.name)) : [];
}

async function render(jobs) {
  // Works on a copy, since `due` is counted again at the end. With no jobs there are no threads,
  // and the wait ends at once. ART_THREADS that is unset, 0 or not a number falls back to the
  // cores less two, but at least two.
  const queue = jobs.slice(), threads = Math.min(jobs.length, Number(process.env.ART_THREADS) || Math.max(2, availableParallelism() - 2));
  await Promise.all(Array.from({length: threads}, () => new Promise((done, fail) => {
    const worker = new Worker(new URL('render.mjs', import.meta.url));
    // A worker gets one job at a time and must answer each with one message, which fetches the
    // next. An empty queue ends the worker and settles its promise.
    const next = () => queue.length ? worker.postMessage(queue.shift()) : worker.terminate().then(done);
    worker.on('message', next).on('error', fail);
    next();
  })));
}

/**
 * The groups are the exports of the catalogue, and each is called below without arguments. So
 * everything exported there must be a function that returns jobs.
 */
const wanted = process.argv.slice(2), groups = Object.keys(catalogue);
const unknown = wanted.find(g => !groups.includes(g));
if (unknown) { console.error(`No group "${unknown}"; there are: ${groups.join(', ')}`); process.exit(1); }

// Of two entries with the same name, JavaScript silently keeps the second, which would redraw the first one's pictures.
const cast = readFileSync(new URL('cast.mjs', import.meta.url), 'utf8');
const taken = Object.keys(CAST).find(name => cast.match(new RegExp(`^\\s*['"]?${name}['"]?\\s*:`, 'gm'))?.length > 1);
if (taken) { console.error(`art/cast.mjs has two entries "${taken}". Give the new one another name, and use that in its book's line "drawing"`); process.exit(1); }

const index = {}, due = [], kept = new Set();
// Runs through all groups even if only some are wanted: the index is written whole, and a picture
// missing from `kept` is deleted below.
for (const group of groups) {
  const pictures = catalogue[group]();
  for (const job of pictures) {
    const path = join(OUT, job.file);
    kept.add(path);
    for (const address of job.addresses) {
      // Addresses are compared in lower case, so two that differ only in case clash here, before
      // anything is drawn or written.
      const key = address.toLowerCase();
      if (index[key]) throw Error(`"${key}" is both ${index[key]} and ${job.file}`);
      index[key] = job.file;
    }
    // Must come after the index and before the fingerprint, which reads the whole job and so would
    // build every lazy figure.
    if (wanted.length && !wanted.includes(group)) continue;
    // The mark is set once the hash is made, so it is not part of what is hashed. The path goes
    // only into the copy.
    job.mark = fingerprint(job);
    if (!await isCurrent(path, job.mark)) due.push({...job, path});
  }
}
for (const dir of new Set(due.map(j => dirname(j.path)))) mkdirSync(dir, {recursive: true});
const started = Date.now();
await render(due);

// Delete pictures that are no longer generated, unless the build had errors: a typo in a book's photo list could be the reason.
if (!process.exitCode) for (const path of everyFile(OUT)) if (path.endsWith('.webp') && !kept.has(path)) { rmSync(path); console.log('removed ' + relative(OUT, path)); }
/**
 * Sorted, so the order of the groups does not show in the file.
 */
const lines = Object.keys(index).sort().map(a => ` ${JSON.stringify(a)}: ${JSON.stringify(index[a])}`);
writeFileSync(join(OUT, 'index.json'), `{\n${lines.join(',\n')}\n}\n`);
writeFileSync(join(OUT, 'ui.json'), JSON.stringify(Object.fromEntries(CONTROLS.map(name => [name, outline(name)])), null, 1) + '\n');
writeFileSync(fileURLToPath(new URL('vocabulary.json', import.meta.url)), vocabulary);
/**
 * After a run for some groups, pictures of the others may not exist yet.
 */
const size = [...kept].filter(existsSync).reduce((sum, path) => sum + statSync(path).size, 0);
console.log(`${due.length} drawn in ${((Date.now() - started) / 1000).toFixed(0)} s, ${kept.size} pictures, ${(size / 1e6).toFixed(1)} MB`);
