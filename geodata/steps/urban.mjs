/*
 * Picks the places with enough people for each zoom level, merges their discs where they overlap,
 * clips them to the countries and cuts them into tiles. Each level overwrites towns.json and
 * urban.json, so the levels have to run one after another. The tiles of all levels gather in one
 * map for a single archive.
 */
import path from 'node:path';
import { detailLevel } from '../lib/detail.mjs';
import { readJson, work, writeJson } from '../lib/files.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';
import { places } from '../lib/places.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 5;
const LEAST_PEOPLE = [2e6, 1e6, 5e5, 2e5, 1e5, 3e4]; // of a place that is drawn, by zoom level
const CORNERS = 16;

/**
 * Builds the archive "urban". No free source draws built-up land, so each town is a disc whose size follows from its
 * population.
 */
export default function urbanTiles() {
  const tiles = new Map();
  for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
    const towns = places.filter((place) => place.population >= LEAST_PEOPLE[zoom]);
    writeJson(path.join(work, 'towns.json'), { type: 'FeatureCollection', features: towns.map(disc) });
    mapshaper(
      '-i towns.json',
      '-dissolve2',
      `-clip countries-${detailLevel(zoom, MAX_ZOOM)}.json`,
      '-explode',
      '-o urban.json format=geojson precision=0.001 force',
    );
    // Shapes without properties can come back as bare geometries instead of features, so both
    // forms are accepted.
    const urban = readJson(work, 'urban.json');
    const features = (urban.geometries ?? urban.features).map((shape) => ({
      type: 'Feature',
      properties: {},
      geometry: shape.geometry ?? shape,
    }));
    for (const [key, tile] of cutTiles([{ name: 'urban_areas', features }], zoom)) tiles.set(key, tile);
  }
  writeArchive('urban', tiles);
}

function disc({ population, loc }) {
  const [lng, lat] = loc.coordinates;
  // The area grows in step with the population: 1,000,000 people give 12.6 km, about 0.114
  // degrees.
  const radius = (0.0126 * Math.sqrt(population)) / 111; // degrees of latitude
  const ring = [];
  for (let i = 0; i <= CORNERS; i++) {
    const angle = ((i % CORNERS) * 2 * Math.PI) / CORNERS;
    // Degrees of longitude narrow towards the poles. At 60 degrees the cosine is 0.5, so the disc
    // spans twice as many.
    const stretch = Math.cos((lat * Math.PI) / 180);
    ring.push([lng + (radius * Math.cos(angle)) / stretch, lat + radius * Math.sin(angle)]);
  }
  return { type: 'Feature', properties: {}, geometry: { type: 'Polygon', coordinates: [ring] } };
}
