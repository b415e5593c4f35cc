import type { Map as LibraryMap, MapOptions, Subscription } from 'maplibre-gl';
import { Logger } from '../logger';
import { moveCamera } from './camera';
import { readStyle, toOwnScheme } from './files';
import { allowGestures, type Gestures, getSlop, OTHER_GESTURES_OFF, zoomInAt } from './gestures';
import { holdFrames } from './holdFrames';
import { loadLibrary } from './library';
import { EMPTY_STYLE, MapContent } from './MapContent';
import { MarkerBoard } from './MarkerBoard';
import { PressRecognizer } from './PressRecognizer';
import { takeStill, whenComplete } from './picture';
import { boundsOf, nearestCopy, pointOf, queryFeatures } from './queries';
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

export type MapEvents = Pick<
  MapViewProps,
  | 'onPress'
  | 'onLongPress'
  | 'onTouchStart'
  | 'onRegionWillChange'
  | 'onStyleLoaded'
  | 'onMapLoaded'
  | 'onLayout'
>;

const OPTIONS: Partial<MapOptions> = {
  ...OTHER_GESTURES_OFF,
  minZoom: 0,
  maxZoom: 22,
  transformRequest: toOwnScheme,
  trackResize: false,
  attributionControl: false,
};
/** When a map is tried again that couldn't be made, for want of graphics memory or of its library. */
const RETRY = 1000;
/** How long a covered map waits for another screen to take it over, in ms. */
const COVERING = 1500;

const WHOLE_WORLD = { center: [0, 0], zoom: 0 } satisfies Partial<MapOptions>;

/** Whose map another screen may take over: that saves a graphics context, its programs and most tiles. */
let covered: MapEngine | null = null;

/** The map of one screen: makes it, draws its content, moves it, and takes it down while it is covered. */
export class MapEngine implements MapHandle {
  events: MapEvents = {};
  holdPress = false;
  /** What React draws into the map: markers, and empty elements that mark the places of layers. */
  readonly overlay = document.createElement('div');
  readonly content = new MapContent();
  readonly markers = new MarkerBoard();

  private host: HTMLElement | null = null;
  private size = { width: 0, height: 0 };
  private isActive = true;
  private gestures: Gestures = { pan: true, zoom: true };
  private slop = getSlop();
  private recognizer = new PressRecognizer<Press | null>(
    {
      rules: () => ({
        doubleTaps: this.gestures.zoom,
        hold: this.holdPress,
        longPresses: this.events.onLongPress !== undefined,
      }),
      locate: (point) => this.locate(point),
      press: (press) => press && this.events.onPress?.(press),
      longPress: (press) => press && this.events.onLongPress?.(press),
      doubleTap: (point) => this.map && zoomInAt(this.map, point),
    },
    this.slop,
  );

  private map: LibraryMap | null = null;
  private listeners: Subscription[] = [];
  /** The map has its style: it takes layers and answers what is drawn. */
  private isReady = false;
  /** Taps count once all that can be tapped is drawn. */
  private isComplete = false;
  private stopWaiting = () => {};
  private isDrawingDue = false;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private covering: ReturnType<typeof setTimeout> | undefined;

  private stylesAsked = 0;
  private cameraAsked: Camera | null | undefined;
  /** What the screen hasn't heard yet of the newest style. */
  private untold = new Set<'onStyleLoaded' | 'onMapLoaded'>();
  /** Where the map stood that was taken down last. */
  private lastView: { center: Position; zoom: number } | null = null;
  /** A move that waits for a map, or that a map hasn't finished. */
  private goal: Camera | null = null;
  private isOwnMove = false;
  private still: HTMLElement | null = null;

  constructor() {
    this.overlay.className = 'map-view-overlay';
  }

  /** React's place for the map. Called before the children of the map view run their effects. */
  attach = (host: HTMLElement | null) => {
    host?.append(this.overlay);
    this.host = host;
  };

  start(): () => void {
    const { host } = this;
    if (!host) return () => {};
    const observer = new ResizeObserver(() => this.resize());
    observer.observe(host);
    const stopTouches = watchTouches(host, this.overlay, this.recognizer, () => this.events.onTouchStart?.());
    this.resize();
    return () => {
      observer.disconnect();
      stopTouches();
      this.takeDown();
      this.size = { width: 0, height: 0 };
    };
  }

  setActive(isActive: boolean): void {
    this.isActive = isActive;
    clearTimeout(this.covering);
    if (covered === this) covered = null;
    if (isActive) void this.build();
    else if (this.map) {
      covered = this;
      this.covering = setTimeout(() => discard(this.cover()), COVERING);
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
      this.untold = new Set(['onStyleLoaded', 'onMapLoaded']);
      if (camera && !same(camera, this.cameraAsked)) this.move(camera);
      this.cameraAsked = camera;
      this.draw();
      void this.build();
    } catch (error) {
      Logger.error('[MAP] MapEngine:showStyle', error);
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

  queryAtPoint(point: Point, layers?: readonly string[]): MapFeature[] {
    return this.isReady && this.map ? queryFeatures(this.map, this.content, point, layers) : [];
  }

  queryInBox(from: Point, to: Point, layers?: readonly string[]): MapFeature[] {
    return this.isReady && this.map ? queryFeatures(this.map, this.content, [from, to], layers) : [];
  }

  visibleBounds(): Box | null {
    return this.map && boundsOf(this.map);
  }

  project(position: Position): Point | null {
    return this.map && pointOf(this.map, position, nearestCopy(this.map, position));
  }

  move(camera: Camera, how?: Movement): void {
    const { map } = this;
    if (!map) {
      this.goal = camera;
      return;
    }
    this.moveByItself(() => moveCamera(map, camera, how));
    // A move that this one replaces has ended just now, and took the goal with it.
    this.goal = map.isMoving() ? camera : null;
  }

  /** Any other movement is the player's doing. */
  private moveByItself(move: () => void): void {
    this.isOwnMove = true;
    try {
      move();
    } finally {
      this.isOwnMove = false;
    }
  }

  private resize(): void {
    const width = this.host?.clientWidth ?? 0;
    const height = this.host?.clientHeight ?? 0;
    const isHidden = width === 0 || height === 0;
    if (isHidden || (width === this.size.width && height === this.size.height)) return;
    this.size = { width, height };
    this.removeStill();
    // Drawn at once, because a canvas loses its picture with its size.
    this.moveByItself(() => this.map?.resize().redraw());
    // A move on its way was worked out for the old size.
    if (this.goal) this.move(this.goal);
    this.events.onLayout?.(width, height);
    void this.build();
  }

  private async build(): Promise<void> {
    clearTimeout(this.retry);
    try {
      const { Map: NewMap } = await loadLibrary();
      const { host, lastView, slop } = this;
      if (this.map || !this.isActive || !host || this.size.width === 0 || !this.content.style) return;
      if (covered && this.takeOver(covered)) return;
      const container = document.createElement('div');
      container.className = 'map-view-host';
      // What lies below the map, or its still, is a better sight than a sea without land.
      if (!this.still) container.dataset.new = '';
      host.append(container);
      const style = this.content.wholeStyle();
      const map = new NewMap({
        ...OPTIONS,
        ...lastView,
        container,
        style,
        clickTolerance: slop,
        canvasContextAttributes: { antialias: hasLargePixels() },
      });
      this.use(map);
      this.waitForStyle(map);
    } catch (error) {
      Logger.error('[MAP] MapEngine:no map', error);
      this.takeDown();
      this.retry = setTimeout(() => void this.build(), RETRY);
    }
  }

  /** False if the other screen has no map to give. */
  private takeOver(other: MapEngine): boolean {
    const { size, content, isReady } = other;
    const map = isReady ? other.letGo() : null;
    if (!map || !this.host) return false;
    this.content.takeOver(map, content);
    this.host.append(map.getContainer());
    const isSameSize = same(size, this.size);
    if (!isSameSize) map.resize();
    map.stop().jumpTo(this.lastView ?? WHOLE_WORLD);
    this.use(map);
    this.isReady = true;
    this.draw();
    // The sooner it asks for its tiles, the better. The screen may have taken it away meanwhile.
    if (this.map !== map) return true;
    if (isSameSize) askForTiles(map);
    else map.redraw();
    return true;
  }

  private use(map: LibraryMap): void {
    this.map = map;
    map.getCanvas().tabIndex = -1;
    map.getCanvas().ariaHidden = 'true';
    if (this.still) map.getCanvasContainer().append(this.still);
    map.getCanvasContainer().append(this.overlay);
    allowGestures(map, this.gestures);
    const { goal } = this;
    // Forgotten first: a camera that the library refuses would fail the next map too.
    this.goal = null;
    if (goal) this.move(goal);
    this.markers.standOn(map);

    map.setMissingStyleImageResolver((name) => this.loadImage(map, name));
    this.listeners = [
      map.on('error', ({ error }) => Logger.warn('[MAP] MapEngine:error', error.message)),
      // With its first style the map takes a place by itself.
      map.on('movestart', () =>
        this.events.onRegionWillChange?.({ byUser: this.isReady && !this.isOwnMove }),
      ),
      map.on('moveend', () => {
        this.goal = null;
      }),
      map.on('webglcontextlost', () => {
        this.takeDown();
        void this.build();
      }),
    ];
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
      this.isReady = true;
      this.draw();
    });
  }

  private draw(): void {
    const { map, host } = this;
    if (!map || !host || !this.isReady) return;
    const isNewStyle = this.untold.has('onStyleLoaded');
    this.content.draw(map, isNewStyle);
    if (this.isComplete && !isNewStyle) return;
    this.isComplete = false;
    host.ariaBusy = 'true';
    this.stopWaiting();
    const release = holdFrames(map);
    const stop = whenComplete(map, () => {
      release();
      this.isComplete = true;
      host.ariaBusy = 'false';
      delete map.getContainer().dataset.new;
      this.content.removeOutgoing(map);
      // In the same frame, so that nobody sees a mixture of the old style and the new.
      map.redraw();
      this.removeStill();
      this.tell('onMapLoaded');
    });
    this.stopWaiting = () => {
      stop();
      release();
    };
    // Last, because the screen may answer by taking the map away.
    this.tell('onStyleLoaded');
  }

  private tell(event: 'onStyleLoaded' | 'onMapLoaded'): void {
    if (this.untold.delete(event)) this.events[event]?.();
  }

  /** Leaves a picture of the map, and gives the map away. */
  private cover(): LibraryMap | null {
    if (this.map && this.isComplete) this.still = takeStill(this.map);
    const map = this.letGo();
    if (this.still) this.host?.prepend(this.still);
    return map;
  }

  private removeStill(): void {
    this.still?.remove();
    this.still = null;
  }

  private takeDown(): void {
    discard(this.letGo());
  }

  private letGo(): LibraryMap | null {
    clearTimeout(this.retry);
    clearTimeout(this.covering);
    if (covered === this) covered = null;
    const { map } = this;
    if (!map) return null;
    const { lng, lat } = map.getCenter();
    this.lastView = { center: [lng, lat], zoom: map.getZoom() };
    for (const listener of this.listeners) listener.unsubscribe();
    this.stopWaiting();
    this.recognizer.reset();
    this.markers.standOn(null);
    this.host?.append(this.overlay);
    this.map = null;
    this.isReady = false;
    this.isComplete = false;
    return map;
  }

  private locate(point: Point): Press | null {
    if (!this.map || !this.isComplete) return null;
    const { lng, lat } = this.map.unproject(point).wrap();
    return { coordinate: [lng, lat], point };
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

/** There coasts look frayed. Phones and tablets have small pixels, or better use for their time. */
const hasLargePixels = () => devicePixelRatio < 2 && matchMedia('(pointer: fine)').matches;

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
