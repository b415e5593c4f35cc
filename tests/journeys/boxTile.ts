import { PbfWriter } from 'pbf';
import type { Box } from '@/platform/map-view';

/** The width of a tile in its own units. */
const EXTENT = 4096;
const POLYGON = 3;
const MOVE_TO = 1;
const LINE_TO = 2;
const CLOSE = 7;

/** Builds a vector tile of the whole world with one layer, "areas", that contains named boxes. */
export function boxTile(boxes: Record<string, Box>): ArrayBuffer {
  const tile = new PbfWriter();
  tile.writeMessage(3, writeLayer, boxes);
  return tile.finish().slice().buffer;
}

function writeLayer(boxes: Record<string, Box>, layer: PbfWriter): void {
  layer.writeVarintField(15, 2);
  layer.writeStringField(1, 'areas');
  layer.writeStringField(3, 'name');
  Object.entries(boxes).forEach(([name, box], at) => {
    layer.writeMessage(
      2,
      (_, feature) => {
        feature.writePackedVarint(2, [0, at]);
        feature.writeVarintField(3, POLYGON);
        feature.writePackedVarint(4, outline(box));
      },
      null,
    );
    layer.writeMessage(4, (text, value) => value.writeStringField(1, text), name);
  });
  layer.writeVarintField(5, EXTENT);
}

function outline([west, south, east, north]: Box): number[] {
  const [left, right] = [west, east].map((longitude) => Math.round(((longitude + 180) / 360) * EXTENT));
  const [top, bottom] = [north, south].map((latitude) => Math.round(mercator(latitude) * EXTENT));
  const [width, height] = [right - left, bottom - top];
  const steps = [width, 0, 0, height, -width, 0];
  return [
    command(MOVE_TO, 1),
    zigzag(left),
    zigzag(top),
    command(LINE_TO, 3),
    ...steps.map(zigzag),
    command(CLOSE, 1),
  ];
}

const command = (id: number, count: number) => (count << 3) | id;
const zigzag = (value: number) => (value << 1) ^ (value >> 31);

function mercator(latitude: number): number {
  const radians = (latitude * Math.PI) / 180;
  return (1 - Math.log(Math.tan(radians) + 1 / Math.cos(radians)) / Math.PI) / 2;
}
