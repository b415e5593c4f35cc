import type { Map as LibraryMap, Subscription } from 'maplibre-gl';
import { setUrgent } from '../idle';
import { Logger } from '../logger';
import { isNew } from '../newness';
import { CameraDriver } from './CameraDriver';
import { readStyle } from './files';
import { allowGestures, type Gestures, getSlop, zoomInAt } from './gestures';
import { holdFrames } from './holdFrames';
import { canDrawMaps, loadLibrary } from './library';
import { EMPTY_STYLE, MapContent } from './MapContent';
import { MarkerBoard } from './MarkerBoard';
import { placeMap } from './makeMap';
import { PolarEdges } from './PolarEdges';
import { PressRecognizer } from './PressRecognizer';
import { takeStill, whenComplete } from './picture';
import { boundsOf, isSameArea, nearestCopy, pointOf, queryFeatures } from './queries';
import { same } from './same';
import { parseStyle } from './styleDocument';
import { watchTouches } from './touches';
import type {
  Box,
  Camera,
  MapFeature,
  MapHandle,
  MapViewProps,
  Movement,
  Point,
  Position,
  Press,
} from './types';
import { keepWorldInView } from './worldEdges';

export type MapEvents = Pick<
  MapViewProps,
  | 'onPress'
  | 'onLongPress'
  | 'onTouchStart'
  | 'onRegionWillChange'
  | 'onStyleLoaded'
  | 'onMapLoaded'
  | 'onLayout'
  | 'onMapMissing'
>;

/** Nobody has found a place for an answer by then, in ms: an earlier touch was meant for what lay there before. */
const UNREAD = 400;
/** When a map is tried again that couldn't be made, for want of graphics memory or of its library. */
const RETRY = 1000;
/** How long a covered map waits for another screen to take it over, in ms. */
const COVERING = 1500;

/** Whose map another screen may take over: that saves a graphics context, its programs and most tiles. */
let covered: MapEngine | null = null;

/** Whether the next screen can take a map over instead of making one. */
export const isMapWaiting = () => covered !== null;

/**
 * How far the map of a screen is.
 *
 *     none -> styling -> drawing <-> shown
 *
 * "none": it has no size, style or library yet, or another screen lies in front. "styling": it reads its first style.
 * "drawing": it takes layers and tells what is drawn, but its picture isn't whole. "shown": it takes touches. A new style
 * leads back to "drawing", and from each stage a map can go.
 */
type Stage =
  | { name: 'none' }
  | { name: 'styling' | 'shown'; map: LibraryMap }
  | { name: 'drawing'; map: LibraryMap; stop: () => void };

const NONE: Stage = { name: 'none' };

/** The map of one screen: makes it, draws its content, and takes it down while it is covered. */
export class MapEngine implements MapHandle {
  events: MapEvents = {};
  holdPress = false;
  /** What React draws into the map: markers, and empty elements that mark the places of layers. */
  readonly overlay = document.createElement('div');
  readonly content = new MapContent();
  readonly markers = new MarkerBoard();

  private stage: Stage = NONE;
  private readonly camera = new CameraDriver();
  private readonly edges = new PolarEdges();
  private listeners: Subscription[] = [];
  /** A picture of the last map, until the next one is drawn. */
  private still: HTMLElement | null = null;

  // What the screen wishes
  private host: HTMLElement | null = null;
  private size = { width: 0, height: 0 };
  private isActive = true;
  private isSpare = false;
  private gestures: Gestures = { pan: true, zoom: true };
  private stylesAsked = 0;
  private cameraAsked: Camera | null | undefined;
  /** What it hasn't heard yet of its newest style. */
  private pendingEvents = new Set<'onStyleLoaded' | 'onMapLoaded'>();

  // What is to come
  private isDrawingDue = false;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private covering: ReturnType<typeof setTimeout> | undefined;

  private touchedAt = 0;
  private readonly slop = getSlop();
  private readonly recognizer = new PressRecognizer<Press | null>(
    {
      rules: () => ({
        doubleTaps: this.gestures.zoom,
        hold: this.holdPress,
        longPresses: this.events.onLongPress !== undefined,
      }),
      stopGlide: () => this.camera.stopGlide(),
      isSamePlace: (a, b) => this.map === null || isSameArea(this.map, a, b),
      locate: (point) => this.locate(point),
      press: (press) => press && this.events.onPress?.(press),
      longPress: (press) => press && this.events.onLongPress?.(press),
      doubleTap: (point) => this.map && zoomInAt(this.map, point),
    },
    this.slop,
  );

  constructor() {
    this.overlay.className = 'map-view-overlay';
  }

  private get map(): LibraryMap | null {
    return this.stage.name === 'none' ? null : this.stage.map;
  }

  /** The map, once it takes layers and tells what is drawn. */
  private get styledMap(): LibraryMap | null {
    return this.stage.name === 'styling' ? null : this.map;
  }

  private enter(stage: Stage): void {
    if (this.stage.name === 'drawing') this.stage.stop();
    this.stage = stage;
    setUrgent(this, !this.isSpare && (stage.name === 'styling' || stage.name === 'drawing'));
    if (this.host && !this.isSpare)
      this.host.ariaBusy = String(stage.name === 'styling' || stage.name === 'drawing');
  }

  // The screen

  /** React's place for the map. Called before the children of the map view run their effects. */
  attach = (host: HTMLElement | null) => {
    host?.append(this.overlay);
    this.host = host;
  };

  start(): () => void {
    const { host } = this;
    if (!host) return () => {};
    this.size = { width: 0, height: 0 };
    const observer = new ResizeObserver(() => this.resize());
    observer.observe(host);
    const stopTouches = watchTouches(host, this.overlay, this.recognizer, ({ timeStamp }) => {
      this.touchedAt = timeStamp;
      this.events.onTouchStart?.();
    });
    this.resize();
    return () => {
      observer.disconnect();
      stopTouches();
      this.isActive = false;
      if (!this.map) return;
      // The next screen may be about to need one.
      covered = this;
      clearTimeout(this.covering);
      this.covering = setTimeout(() => discard(this.letGo()), COVERING);
    };
  }

  /** A spare map stays whole while it is inactive. */
  setActive(isActive: boolean, isSpare = false): void {
    this.isActive = isActive;
    this.isSpare = isSpare;
    clearTimeout(this.covering);
    if (covered === this) covered = null;
    if (isActive) {
      this.draw();
      void this.build();
    } else if (this.map) {
      covered = this;
      if (!isSpare) this.covering = setTimeout(() => discard(this.cover()), COVERING);
    }
  }

  setGestures(gestures: Gestures): void {
    this.gestures = gestures;
    if (this.map) allowGestures(this.map, gestures);
  }

  async showStyle(style: string, camera?: Camera | null): Promise<void> {
    const request = ++this.stylesAsked;
    try {
      const document = parseStyle(await readStyle(style));
      if (this.stylesAsked !== request) return;
      this.content.style = document;
      this.pendingEvents = new Set(['onStyleLoaded', 'onMapLoaded']);
      if (camera && !same(camera, this.cameraAsked)) {
        this.keepPicture();
        this.move(camera);
      }
      this.cameraAsked = camera;
      this.draw();
      void this.build();
    } catch (error) {
      Logger.error('[MAP] MapEngine:showStyle', error);
      if (this.stylesAsked !== request) return;
      this.events.onMapMissing?.('library');
      this.retry = setTimeout(() => void this.showStyle(style, camera), RETRY);
    }
  }

  /** The screen's wishes changed. They are drawn once per turn, however many they are. */
  change(): void {
    if (this.isDrawingDue) return;
    this.isDrawingDue = true;
    queueMicrotask(() => {
      this.isDrawingDue = false;
      this.draw();
    });
  }

  private resize(): void {
    const width = this.host?.clientWidth ?? 0;
    const height = this.host?.clientHeight ?? 0;
    const isHidden = width === 0 || height === 0;
    if (isHidden || (width === this.size.width && height === this.size.height)) return;
    this.size = { width, height };
    this.removeStill();
    this.map?.setTransformConstrain(keepWorldInView(width, height));
    this.camera.resize();
    this.events.onLayout?.(width, height);
    void this.build();
  }

  private notify(event: 'onStyleLoaded' | 'onMapLoaded'): void {
    if (this.pendingEvents.delete(event)) this.events[event]?.();
  }

  // What a screen asks of its map

  queryAtPoint(point: Point, layers?: readonly string[]): MapFeature[] {
    return this.styledMap ? queryFeatures(this.styledMap, this.content, point, layers) : [];
  }

  queryInBox(from: Point, to: Point, layers?: readonly string[]): MapFeature[] {
    return this.styledMap ? queryFeatures(this.styledMap, this.content, [from, to], layers) : [];
  }

  hasLoaded(source: string): boolean {
    return this.styledMap?.getSource(source) !== undefined && this.styledMap.isSourceLoaded(source);
  }

  visibleBounds(): Box | null {
    return this.map && boundsOf(this.map);
  }

  project(position: Position): Point | null {
    return this.map && pointOf(this.map, position, nearestCopy(this.map, position));
  }

  move(camera: Camera, how?: Movement): void {
    this.camera.move(camera, how);
  }

  /** What a touch at a point means; nothing before all that can be touched is drawn and the question is read. */
  private locate(point: Point): Press | null {
    if (this.stage.name !== 'shown' || (this.host && isNew(this.host, this.touchedAt, UNREAD))) return null;
    const { lng, lat } = this.stage.map.unproject(point).wrap();
    return { coordinate: [lng, lat], point };
  }

  // The way of a map: made or taken over, drawn, given away

  private async build(): Promise<void> {
    clearTimeout(this.retry);
    try {
      const library = await loadLibrary();
      const { host } = this;
      if (this.map || !this.isActive || !host || this.size.width === 0 || !this.content.style) return;
      if (covered && this.takeOver(covered)) return;
      const start = { ...this.camera.view, style: this.content.wholeStyle() };
      // What lies below the map, or its still, is a better sight than a sea without land.
      const map = placeMap(library, host, start, this.still !== null);
      this.enter({ name: 'styling', map });
      this.use(map);
      this.waitForStyle(map);
    } catch (error) {
      Logger.error('[MAP] MapEngine:no map', error);
      discard(this.letGo());
      this.events.onMapMissing?.(canDrawMaps() ? 'library' : 'graphics');
      this.retry = setTimeout(() => void this.build(), RETRY);
    }
  }

  private waitForStyle(map: LibraryMap): void {
    // One bad layer makes the library refuse a whole style. Layer by layer it takes the good ones.
    const startEmpty = () => {
      this.content.forgetDrawn();
      map.off('error', startEmpty).setStyle(EMPTY_STYLE, { diff: false });
    };
    map.on('error', startEmpty);
    map.once('style.load', () => {
      map.off('error', startEmpty);
      if (this.map === map) this.drawAnew(map);
    });
  }

  /** False if the other screen has no map to give. */
  private takeOver(other: MapEngine): boolean {
    const { size, content } = other;
    const map = other.styledMap && other.letGo();
    if (!map || !this.host) return false;
    // The other screen's map wasn't whole yet: what the player saw of it stays until this one is.
    if (other.still) {
      if (!this.still) this.lay(other.still);
      else other.still.remove();
      other.still = null;
    }
    this.content.takeOver(map, content);
    this.host.append(map.getContainer());
    const isSameSize = same(size, this.size);
    if (!isSameSize) {
      map.setTransformConstrain(keepWorldInView(this.size.width, this.size.height));
      map.resize();
    }
    map.stop().jumpTo(this.camera.view);
    this.enter({ name: 'shown', map });
    this.use(map);
    this.drawAnew(map);
    // The sooner it asks for its tiles, the better. The screen may have taken it away meanwhile.
    if (this.map !== map) return true;
    if (isSameSize) askForTiles(map);
    else map.redraw();
    return true;
  }

  private use(map: LibraryMap): void {
    map.getCanvas().tabIndex = -1;
    map.getCanvas().ariaHidden = 'true';
    this.edges.standOn(map);
    if (this.still) map.getCanvasContainer().append(this.still);
    map.getCanvasContainer().append(this.overlay);
    allowGestures(map, this.gestures);
    this.camera.take(map);
    this.markers.standOn(map);

    map.setMissingStyleImageResolver((name) => this.loadImage(map, name));
    this.listeners = [
      map.on('error', ({ error }) => Logger.warn('[MAP] MapEngine:error', error.message)),
      // With its first style the map takes a place by itself.
      map.on('movestart', () =>
        this.events.onRegionWillChange?.({ byUser: this.styledMap !== null && !this.camera.isDriving }),
      ),
      map.on('webglcontextlost', () => {
        discard(this.letGo());
        void this.build();
      }),
    ];
  }

  /**
   * Brings the map up to date with the screen's wishes. What a style brings is waited for. Behind another screen nothing
   * changes: that one may be about to take the map over.
   */
  private draw(): void {
    const { stage } = this;
    if (!this.isActive || stage.name === 'none' || stage.name === 'styling') return;
    if (stage.name === 'drawing' || this.pendingEvents.has('onStyleLoaded')) this.drawAnew(stage.map);
    else this.content.draw(stage.map, false);
  }

  private drawAnew(map: LibraryMap): void {
    this.content.draw(map, this.pendingEvents.has('onStyleLoaded'));
    // Where the world ends, the sea goes on.
    map.getContainer().style.setProperty('--ground', this.content.ground);
    // The last picture's hold on the frames goes before the next one comes, or it would take that one with it.
    if (this.stage.name === 'drawing') this.stage.stop();
    const release = holdFrames(map);
    const stopWaiting = whenComplete(map, () => this.show(map));
    this.enter({
      name: 'drawing',
      map,
      stop: () => {
        stopWaiting();
        release();
      },
    });
    // Last, because the screen may answer by taking the map away.
    this.notify('onStyleLoaded');
  }

  private show(map: LibraryMap): void {
    this.enter({ name: 'shown', map });
    delete map.getContainer().dataset.new;
    this.content.finish(map);
    // In the same frame, so that nobody sees a mixture of the old style and the new.
    map.redraw();
    this.removeStill();
    this.notify('onMapLoaded');
  }

  /** The last place stays in sight until the next one is whole. */
  private keepPicture(): void {
    if (!this.isActive || this.stage.name !== 'shown') return;
    this.lay(takeStill(this.stage.map, this.edges.element));
    this.overlay.before(this.still ?? '');
  }

  /** Takes a still picture as its own. A player who touches the map sees it move, so the picture goes. */
  private lay(still: HTMLElement): void {
    this.removeStill();
    this.still = still;
    const end = () => {
      if (this.still === still) this.removeStill();
    };
    this.host?.addEventListener('pointerdown', end, { once: true, passive: true });
  }

  /** Leaves a picture of the map, and gives the map away. */
  private cover(): LibraryMap | null {
    if (this.stage.name === 'shown') this.still = takeStill(this.stage.map, this.edges.element);
    const map = this.letGo();
    if (this.still) this.host?.prepend(this.still);
    return map;
  }

  private removeStill(): void {
    this.still?.remove();
    this.still = null;
  }

  private letGo(): LibraryMap | null {
    clearTimeout(this.retry);
    clearTimeout(this.covering);
    if (covered === this) covered = null;
    const { map } = this;
    if (!map) return null;
    for (const listener of this.listeners) listener.unsubscribe();
    this.camera.letGo();
    this.edges.standOn(null);
    this.markers.standOn(null);
    this.recognizer.reset();
    this.host?.append(this.overlay);
    this.enter(NONE);
    return map;
  }

  private async loadImage(map: LibraryMap, name: string): Promise<void> {
    const address = this.content.images[name];
    if (!address) return;
    // An element, because the library's own loader reads no SVG.
    const image = new Image();
    image.src = address;
    await image.decode();
    map.addImage(name, image);
  }
}

/** Draws nothing: until the tiles are here, the old picture is a better sight than a mixture. */
function askForTiles(map: LibraryMap): void {
  const { painter, triggerRepaint } = map;
  const { render } = painter;
  painter.render = () => {};
  // The changes that it finds would have it draw once more.
  map.triggerRepaint = () => {};
  try {
    map.redraw();
  } finally {
    painter.render = render;
    map.triggerRepaint = triggerRepaint;
  }
  // All tiles may be here already.
  map.triggerRepaint();
}

function discard(map: LibraryMap | null): void {
  map?.remove();
  map?.getContainer().remove();
}
