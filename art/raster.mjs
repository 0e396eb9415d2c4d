// Rasterises an SVG drawing.
import {Resvg} from '@resvg/resvg-js';
import {installed} from './installed.mjs';

// A shape with an opacity gets a layer of its own, which is slow, and the renderer aborts on a layer far outside the picture.
const withoutLayers = svg => svg.replace(/(<(?:rect|circle|ellipse|path)\b[^>]*?) opacity="([^"]+)"/g, '$1 fill-opacity="$2" stroke-opacity="$2"');

export const raster = (svg, width) => new Resvg(withoutLayers(svg), {
  fitTo: {mode: 'width', value: width},
  font: {loadSystemFonts: false, fontFiles: [installed('@expo-google-fonts/nunito/800ExtraBold/Nunito_800ExtraBold.ttf')]},
}).render().asPng();
