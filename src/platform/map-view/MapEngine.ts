import type { Map as LibraryMap, Subscription } from 'maplibre-gl';
import { setUrgent } from '../idle';
import { Logger } from '../logger';
import { isNew } from '../newness';
import { CameraDriver } from './CameraDriver';
import { allowGestures, type Gestures, getSlop, zoomInAt } from './gestures';
import { holdFrames } from './holdFrames';
import { canDrawMaps, loadLibrary } from './library';
import { EMPTY_STYLE, MapContent } from './MapContent';
import { MarkerBoard } from './MarkerBoard';
import { placeMap } from './makeMap';
import { PolarEdges } from './PolarEdges';
import { PressRecognizer } from './PressRecognizer';
import { takeStill, whenComplete } from './picture';
import { boundsOf, isSameArea, pointOf, queryFeatures } from './queries';
import { same } from './same';
import { parseStyle } from './styleDocument';
import { watchTouches } from './touches';
import type { Box, Camera, MapFeature, MapHandle, MapViewProps, Movement, Point, Position } from './types';
import { keepWorldInView } from './worldEdges';

export type MapEvents = Pick<
  MapViewProps,
  | 'onPress'
  | 'onTouchStart'
  | 'onRegionWillChange'
  | 'onStyleLoaded'
  | 'onMapLoaded'
  | 'onLayout'
  | 'onMapMissing'
>;

/** How long to wait before creating the map again after an error, ms. */
const RETRY = 1000;
/** How long a covered screen keeps its map for the next screen, ms. */
const COVERING = 1500;

/**
 * The covered screen whose map another one can take over. That saves creating a graphics context and loading most
 * tiles.
 */
let covered: MapEngine | null = null;

/** Whether the next screen can take over a map. */
export const isMapWaiting = () => covered !== null;

/**
 * The states of a screen's map: none -> styling -> drawing <-> shown. "none": size, style or library are missing, or
 * another screen covers this one. "styling": the map loads its first style. "drawing": layers can be changed and
 * queried, but the picture isn't complete. "shown": the map accepts touches. A new style leads back to "drawing". A map
 * can be removed in every state.
 */
type Stage =
  | { name: 'none' }
  | { name: 'styling' | 'shown'; map: LibraryMap }
  | { name: 'drawing'; map: LibraryMap; stop: () => void };

const NONE: Stage = { name: 'none' };

/** Creates and draws the map of a screen, and gives it away while the screen is covered. */
export class MapEngine implements MapHandle {
  events: MapEvents = {};
  /** React's elements on the map: markers, and empty elements that mark the places of layers. */
  readonly overlay = document.createElement('div');
  readonly content = new MapContent();
  readonly markers = new MarkerBoard();

  private stage: Stage = NONE;
  private readonly camera = new CameraDriver();
  private readonly edges = new PolarEdges();
  private listeners: Subscription[] = [];
  /** A picture of the previous map, which is shown until the new one is complete. */
  private still: HTMLElement | null = null;

  // What the screen has asked for
  private host: HTMLElement | null = null;
  private size = { width: 0, height: 0 };
  private isActive = true;
  private isSpare = false;
  private gestures: Gestures = { pan: true, zoom: true };
  private cameraAsked: Camera | null | undefined;
  /** The events of the newest style that the screen hasn't received yet. */
  private pendingEvents = new Set<'onStyleLoaded' | 'onMapLoaded'>();

  // What is scheduled
  private isDrawingDue = false;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private covering: ReturnType<typeof setTimeout> | undefined;

  private readonly recognizer = new PressRecognizer(
    {
      stopGlide: () => this.camera.stopGlide(),
      isSamePlace: (a, b) => this.map === null || isSameArea(this.map, a, b),
      press: (point, start) => this.press(point, start),
      doubleTap: (point, start) => {
        if (this.map && this.gestures.zoom && this.isQuestionRead(start)) zoomInAt(this.map, point);
      },
    },
    getSlop(),
  );

  constructor() {
    this.overlay.className = 'map-view-overlay';
  }

  private get map(): LibraryMap | null {
    return this.stage.name === 'none' ? null : this.stage.map;
  }

  /** The map, once its layers can be changed and queried. */
  private get styledMap(): LibraryMap | null {
    return this.stage.name === 'styling' ? null : this.map;
  }

  private enter(stage: Stage): void {
    if (this.stage.name === 'drawing') this.stage.stop();
    this.stage = stage;
    if (this.isSpare && stage.name !== 'none') covered = this;
    setUrgent(this, !this.isSpare && (stage.name === 'styling' || stage.name === 'drawing'));
    if (this.host && !this.isSpare)
      this.host.setAttribute('aria-busy', String(stage.name === 'styling' || stage.name === 'drawing'));
  }

  // Methods for the screen

  /** Receives the element that contains the map. React calls it before the effects of the map view's children. */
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
    const stopTouches = watchTouches(host, this.overlay, this.recognizer, this.camera, () =>
      this.events.onTouchStart?.(),
    );
    this.resize();
    return () => {
      observer.disconnect();
      stopTouches();
      this.isActive = false;
      if (!this.map) return;
      // The next screen may need a map soon.
      covered = this;
      clearTimeout(this.covering);
      this.covering = setTimeout(() => discard(this.letGo()), COVERING);
    };
  }

  /** A spare map isn't removed while it is inactive. */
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

  showStyle(style: string, camera?: Camera | null): void {
    this.content.style = parseStyle(style);
    this.pendingEvents = new Set(['onStyleLoaded', 'onMapLoaded']);
    if (camera && !same(camera, this.cameraAsked)) {
      this.keepPicture();
      this.move(camera);
    }
    this.cameraAsked = camera;
    this.draw();
    void this.build();
  }

  /** Schedules an update of the map. All changes of the same moment are drawn together. */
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

  // Queries and camera moves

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
    return this.map && pointOf(this.map, position);
  }

  move(camera: Camera, how?: Movement): void {
    this.camera.move(camera, how);
  }

  /** Whether a touch that began at this time can have been meant for the question. */
  private isQuestionRead(time: number): boolean {
    return this.host === null || !isNew(this.host, time);
  }

  /** Taps don't count until the map is complete and the question has been read. */
  private press(point: Point, start: number): void {
    if (this.stage.name !== 'shown' || !this.isQuestionRead(start)) return;
    const { lng, lat } = this.stage.map.unproject(point).wrap();
    this.events.onPress?.({ coordinate: [lng, lat], point });
  }

  // The life of a map: created or taken over, drawn, given away

  private async build(): Promise<void> {
    clearTimeout(this.retry);
    try {
      const library = await loadLibrary();
      const { host } = this;
      if (this.map || !this.isActive || !host || this.size.width === 0 || !this.content.style) return;
      if (covered?.stage.name === 'styling') {
        this.waitForMapOf(covered, covered.stage.map);
        return;
      }
      if (covered && this.takeOver(covered)) return;
      const start = { ...this.camera.view, style: this.content.wholeStyle() };
      // The new map stays transparent until it is complete, so that the picture below it can be seen.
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

  /** A map that reads its first style can't be taken over yet. A second one would take much longer than the rest of it. */
  private waitForMapOf(other: MapEngine, map: LibraryMap): void {
    clearTimeout(other.covering);
    const buildAgain = () => void this.build();
    map.once('style.load', buildAgain);
    map.once('remove', buildAgain);
  }

  private waitForStyle(map: LibraryMap): void {
    // A single invalid layer makes the library reject the whole style. Then the layers are added one by one.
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

  /** Gives false when the other screen has no map. */
  private takeOver(other: MapEngine): boolean {
    const { size, content } = other;
    const map = other.styledMap && other.letGo();
    if (!map || !this.host) return false;
    const zoom = map.getZoom();
    // If the other map wasn't complete, its screen showed a picture. That stays until this map is complete.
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
    // `drawAnew` may have removed the map.
    if (this.map !== map) return true;
    this.content.keepTiles(map, zoom);
    // Asks for the new tiles at once.
    if (isSameSize) askForTiles(map);
    else map.redraw();
    return true;
  }

  private use(map: LibraryMap): void {
    map.getCanvas().tabIndex = -1;
    map.getCanvas().setAttribute('aria-hidden', 'true');
    this.edges.standOn(map);
    if (this.still) map.getCanvasContainer().append(this.still);
    map.getCanvasContainer().append(this.overlay);
    allowGestures(map, this.gestures);
    this.camera.take(map);
    this.markers.standOn(map);

    map.setMissingStyleImageResolver((name) => this.loadImage(map, name));
    this.listeners = [
      map.on('error', ({ error }) => Logger.warn('[MAP] MapEngine:error', error.message)),
      // Loading the first style moves the map, which isn't the player's doing.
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
   * Updates the map's content, unless it is still loading its style. A covered screen changes nothing, because the next
   * one may take over its map.
   */
  private draw(): void {
    const { stage } = this;
    if (!this.isActive || stage.name === 'none' || stage.name === 'styling') return;
    if (stage.name === 'drawing' || this.pendingEvents.has('onStyleLoaded')) this.drawAnew(stage.map);
    else this.content.draw(stage.map, false);
  }

  private drawAnew(map: LibraryMap): void {
    this.content.draw(map, this.pendingEvents.has('onStyleLoaded'));
    // The sea continues beyond the edges of the world.
    map.getContainer().style.setProperty('--ground', this.content.ground);
    // Ends the previous hold first; ending it later would release the new one too.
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
    // This comes last, because the screen may remove the map in response.
    this.notify('onStyleLoaded');
  }

  private show(map: LibraryMap): void {
    this.enter({ name: 'shown', map });
    delete map.getContainer().dataset.new;
    this.content.finish(map);
    // Draws in the same frame, so that the old and the new style are never mixed.
    map.redraw();
    this.removeStill();
    this.notify('onMapLoaded');
  }

  /** Shows a picture of the present place until the new one is complete. */
  private keepPicture(): void {
    if (!this.isActive || this.stage.name !== 'shown') return;
    this.lay(takeStill(this.stage.map, this.edges.element));
    this.overlay.before(this.still ?? '');
  }

  /** Shows a picture over the map. It disappears when the player touches the map, which then has to move. */
  private lay(still: HTMLElement): void {
    this.removeStill();
    this.still = still;
    const end = () => {
      if (this.still === still) this.removeStill();
    };
    this.host?.addEventListener('pointerdown', end, { once: true, passive: true });
  }

  /** Replaces the map by a picture and gives the map away. */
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
    // The library's own loader can't read SVG.
    const image = new Image();
    image.src = address;
    await image.decode();
    map.addImage(name, image);
  }
}

/** Makes the map request its tiles without drawing, because the old picture looks better than an incomplete one. */
function askForTiles(map: LibraryMap): void {
  const { painter, triggerRepaint } = map;
  const { render } = painter;
  painter.render = () => {};
  // Prevents the map from drawing again because of the changes it finds.
  map.triggerRepaint = () => {};
  try {
    map.redraw();
  } finally {
    painter.render = render;
    map.triggerRepaint = triggerRepaint;
  }
  // If all tiles are already loaded, the map has to draw now.
  map.triggerRepaint();
}

function discard(map: LibraryMap | null): void {
  map?.remove();
  map?.getContainer().remove();
}
