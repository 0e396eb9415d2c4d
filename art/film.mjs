// An animated picture: shots that zoom in slowly and slide over each other.
import sharp from 'sharp';

const HOLD = 11, SLIDE = 4, DELAY = 100; // pictures and milliseconds

export async function film(shots, width, height) {
  // Each shot is scaled once to 110% of the output, so that every crop window from 1.1 down to 1
  // fits inside it.
  const ground = await Promise.all(shots.map(png => sharp(png).resize(Math.round(width * 1.1), Math.round(height * 1.1), {fit: 'cover'}).png().toBuffer()));
  const crop = (shot, progress) => {
    const zoom = 1.1 - .1 * progress, [w, h] = [width * zoom, height * zoom].map(Math.round);
    return sharp(ground[shot]).extract({left: Math.round((width * 1.1 - w) / 2), top: Math.round((height * 1.1 - h) / 2), width: w, height: h}).resize(width, height).png().toBuffer();
  };
  const frames = [];
  for (let shot = 0; shot < shots.length; shot++) {
    // The held pictures run from progress 4/15 to 14/15; progress 0 is left to the slide.
    for (let i = 0; i < HOLD; i++) frames.push(await crop(shot, (i + SLIDE) / (HOLD + SLIDE)));
    if (shot + 1 === shots.length) break;
    const before = frames.at(-1), next = await crop(shot + 1, 0);
    for (let i = 1; i <= SLIDE; i++) {
      // The squared step slows the slide down: at a width of 600, left is 384, 216, 96, then 24.
      // The next shot's first held picture completes it.
      const left = Math.round(width * (1 - i / (SLIDE + 1)) ** 2);
      frames.push(await sharp(before).composite([{input: await sharp(next).extract({left: 0, top: 0, width: width - left, height}).toBuffer(), left, top: 0}]).png().toBuffer());
    }
  }
  return {image: sharp(frames, {join: {animated: true}}), delay: frames.map((_, i) => i === frames.length - 1 ? 1500 : DELAY)};
}
