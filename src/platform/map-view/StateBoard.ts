import type { Map as LibraryMap } from 'maplibre-gl';
import { same } from './same';
import type { FeatureState, FeatureStatesProps } from './types';

interface Entry {
  feature: { source: string; sourceLayer: string; id: string };
  state: FeatureState;
}

/** Compares the states of features that a screen wants with those that the map has. */
export class StateBoard {
  private readonly wishes = new Set<FeatureStatesProps & { source: string }>();
  private readonly drawn = new Map<string, Entry>();

  /** Adds wanted states. Gives a function that removes them. */
  add(wish: FeatureStatesProps & { source: string }): () => void {
    this.wishes.add(wish);
    return () => this.wishes.delete(wish);
  }

  takeOver(other: StateBoard): void {
    this.forget();
    for (const [key, entry] of other.drawn) this.drawn.set(key, entry);
  }

  /** Call it when a source is removed, and its states with it. Without a source it means all. */
  forget(source?: string): void {
    for (const [key, { feature }] of this.drawn)
      if (source === undefined || feature.source === source) this.drawn.delete(key);
  }

  draw(map: LibraryMap): void {
    for (const [key, entry] of this.wanted()) {
      if (same(this.drawn.get(key)?.state, entry.state) || !map.getSource(entry.feature.source)) continue;
      map.setFeatureState(entry.feature, entry.state);
      this.drawn.set(key, entry);
    }
  }

  /** Removes states from the map that nobody wants any more. */
  clean(map: LibraryMap): void {
    const wanted = this.wanted();
    for (const [key, { feature }] of this.drawn) {
      if (wanted.has(key)) continue;
      map.removeFeatureState(feature);
      this.drawn.delete(key);
    }
  }

  private wanted(): Map<string, Entry> {
    const wanted = new Map<string, Entry>();
    for (const { source, sourceLayer, states } of this.wishes)
      for (const [id, state] of states)
        wanted.set(`${source}/${sourceLayer}/${id}`, { feature: { source, sourceLayer, id }, state });
    return wanted;
  }
}
