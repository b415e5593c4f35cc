import { putName } from '@shared/texts/placeQuestions';
import { createElement, type ReactElement } from 'react';
import { GameMode, GameType, LocationTypes } from '@/core/enumerations';
import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { MapIsos } from '@/core/geo/MapIsos';
import { MapUtils } from '@/core/geo/MapUtils';
import { GameConstants } from '@/core/look/GameConstants';
import { staticData } from '@/core/look/staticData';
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import { arrayUtils } from '@/core/utils/arrayUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import type { Collection } from '@/platform/database';
import { Logger } from '@/platform/logger';
import type { GameTask } from '@/store/gameRecords';
import { databases, findInWorld, worldRecords } from '../databases';
import { chooseAnswerOptions, type OptionKind } from '../rules/answerOptions';
import { type Result, UserdataLocation } from '../userdata/UserdataLocation';
import { nearestBoundaryPoint } from './boundary';
import { parseBoundingBox } from './boundingBox';
import { CountryFlag, getFlag } from './CountryFlag';
import { inReadersScript } from './chineseScript';
import { allCodes } from './codes';
import { inDataLanguage } from './dataLanguage';
import { QVStaticCategory } from './QVStaticCategory';
import { type QVStaticCoordinate, unpackCoordinates } from './QVStaticCoordinate';
import { LocationRecord, OutlineRecord } from './schemas';

/** Types that are areas on the map, answered by tapping the area; every other type is a point. */
const AREA_TYPES: readonly string[] = [
  LocationTypes.COUNTRY,
  LocationTypes.STATE,
  LocationTypes.MOUNTAIN,
  LocationTypes.MARINE,
  LocationTypes.CUSTOM,
];

/** If a category has fewer places of one kind than this, the wrong answers come from all kinds. */
const ENOUGH_OF_A_KIND = 4;

/** One place or area that the game asks for, with what the current player knows of it. */
export class QVStaticLocation extends LocationRecord {
  get title(): string {
    return inDataLanguage(this, 'title');
  }

  get subtitle(): string {
    return inDataLanguage(this, 'subtitle');
  }

  /** Address of the encyclopedia article. */
  get wikipedia(): string {
    const language = AppSettings.getDataLanguage();
    const page = this[`wikipedia_${language}`];
    return page ? articleAddress(language, page) : articleAddress('en', this.wikipedia_en ?? '');
  }

  get isPlaceLocation(): boolean {
    return !AREA_TYPES.includes(this.locationType);
  }

  /** The outline as `OutlineRecord` has it, empty for most places. Without the file all distances would be wrong. */
  get boundary(): Float32Array {
    if (!databases.outlines) throw new Error('The outlines are not loaded.');
    return databases.outlines.find(OutlineRecord, this.uuid)?.boundary ?? new Float32Array();
  }

  get boundaryCoordinates(): QVStaticCoordinate[] {
    return unpackCoordinates(this.boundary);
  }

  /** The question of a themed entry, such as an airline's hub; null when the title alone is the question. */
  getCustomQuestion(gameType: GameType): string | null {
    const { QUESTIONS_FOR_CUSTOM_TYPES: questions } = staticData;
    const question = questions[this.customLocationType ?? ''] ?? questions[this.locationType];
    const language = AppSettings.getDataLanguage();
    const text = question?.[gameType][language];
    return text ? putName(inReadersScript(text, language), this.title, language) : null;
  }

  // Codes and flag

  getIsos(): string[] {
    return allCodes(this.iso, this.alt_iso);
  }

  getAdm0A3s(): string[] {
    return allCodes(this.adm0_a3, this.alt_adm0_a3);
  }

  /** Whether finding this place also finds the other one: the Adriatic is a part of the Mediterranean. */
  isPartOf(whole: QVStaticLocation): boolean {
    if (this.locationType !== whole.locationType) return false;
    return this.locationType === LocationTypes.COUNTRY
      ? allCodes(null, whole.alt_adm0_a3).includes(this.adm0_a3 ?? '')
      : this.sourceId !== null && allCodes(null, whole.alt_iso).includes(this.sourceId);
  }

  /** The two-letter code of a country. */
  getAdm0A2(): string | null {
    if (this.locationType !== LocationTypes.COUNTRY || !this.adm0_a3) return null;
    return MapIsos.iso31661Alpha3ToAlpha2[this.adm0_a3.toUpperCase()] ?? null;
  }

  getCountryFlagView(size: number): ReactElement | null {
    const isoCode = this.getAdm0A2();
    return isoCode ? createElement(CountryFlag, { isoCode, size }) : null;
  }

  getCountryFlagWidth(height: number): number {
    const flag = getFlag(this.getAdm0A2());
    return flag ? (height / flag.height) * flag.width : 0;
  }

  // Geometry; distances are whole metres

  getCoordinates(): Coordinate {
    return { latitude: this.lat ?? 0, longitude: this.lng ?? 0 };
  }

  /** Null for places and for areas without a box. */
  getBounds(): CoordinateBounds | null {
    return this.isPlaceLocation ? null : parseBoundingBox(this.boundingBox);
  }

  getMixedBounds(): CoordinateBounds | Coordinate {
    return this.getBounds() ?? this.getCoordinates();
  }

  /** Measured from an area's outline, even to a point inside it, or from the middle of a place. */
  getDistanceTo(coordinate: Coordinate): number {
    return this.boundary.length > 0
      ? this.getDistanceForBoundaries(coordinate)
      : MapUtils.distanceBetweenCoordinates(coordinate, this.getCoordinates());
  }

  getDistanceForBoundaries(coordinate: Coordinate): number {
    return nearestBoundaryPoint(this.boundary, coordinate).distance;
  }

  getClosestCoordinate(coordinate: Coordinate): Coordinate {
    return nearestBoundaryPoint(this.boundary, coordinate).coordinate ?? this.getCoordinates();
  }

  /** Other places to show as wrong answers: up to 3 to choose from, or 9 pins (29 for experts). */
  getLocationOptionsForCategory(
    category: QVStaticCategory | null,
    _gameMode: GameMode,
    gameType: GameType,
  ): QVStaticLocation[] {
    const all =
      category?.getLocationsFiltered() ?? QVStaticLocation.getLocationsByType(this.locationType).items;
    const kind = this.customLocationType;
    const sameKind = kind ? all.filter((location) => location.customLocationType === kind) : [];
    const pool = sameKind.length >= ENOUGH_OF_A_KIND ? sameKind : all;

    const { title } = this;
    const others = pool.filter((location) => location !== this && location.title !== title);
    let options: OptionKind = 'choice';
    if (gameType === GameType.MAP) options = GameSettings.getExpertMode() ? 'expertPins' : 'pins';
    return chooseAnswerOptions(this.withDistances(others), options, arrayUtils.shuffle).map(
      ({ location }) => location,
    );
  }

  /** The nearest locations of the whole category, without this one and the excluded ones. */
  getClosestLocationsForCategory(
    category: QVStaticCategory,
    excludedIds: readonly string[],
    count: number,
  ): QVStaticLocation[] {
    const others = category.locations.filter((each) => each !== this && !excludedIds.includes(each.uuid));
    return this.withDistances(others)
      .sort((a, b) => a.distance - b.distance)
      .slice(0, count)
      .map(({ location }) => location);
  }

  private withDistances(locations: readonly QVStaticLocation[]) {
    const centre = this.getCoordinates();
    return locations.map((location) => ({
      location,
      distance: MapUtils.distanceBetweenCoordinates(centre, location.getCoordinates()),
    }));
  }

  // What the current player knows

  /** With `create` a missing record is made, which must not happen during a render. */
  getUserdata(create = true): UserdataLocation | null {
    return UserdataLocation.getForLocation(this.uuid, create);
  }

  /** How well the player knows the place, from 1 to 24. Null if it was never asked while learning. */
  getCombinedScore(): number | null {
    const record = this.getUserdata(false);
    return (record?.combinedRepetitions && record.combinedScore) || null;
  }

  getCombinedScoreColor(): string {
    const score = this.getCombinedScore();
    return score === null ? staticData.getColorForBracket(0) : staticData.getColorForCombinedScore(score);
  }

  getCombinedScoreSymbol(): string | null {
    const score = this.getUserdata(false)?.combinedScore;
    return (score && staticData.getSymbolForCombinedScore(score)) || null;
  }

  getCombinedRepetitions(): number {
    return this.getUserdata(false)?.combinedRepetitions ?? 0;
  }

  /** Average distance in play rounds, in metres. */
  getAverageDistance(): number | null {
    const record = this.getUserdata(false);
    if (!record?.totalRoundsDistance || record.totalDistance === null) return null;
    return record.totalDistance / record.totalRoundsDistance;
  }

  getDistanceScore(): string | null {
    const distance = this.getAverageDistance();
    return distance === null ? null : stringUtils.distanceString(distance);
  }

  getDistanceScoreColor(): string {
    const distance = this.getAverageDistance();
    return distance === null ? staticData.getColorForBracket(0) : GameConstants.getColorForScore(distance);
  }

  getDistanceRepetitions(): number {
    return this.getUserdata(false)?.totalRoundsDistance ?? 0;
  }

  // Answers

  /** Stores a confirmed answer; a learn answer also updates every category that holds the location. */
  static recordAnswerForGameTask(
    gameTask: GameTask,
    answer: Result,
    gameMode: GameMode,
    isRepeated = false,
  ): void {
    try {
      UserdataLocation.recordAnswerForGameTask(gameTask, answer, gameMode, isRepeated);
    } catch (error) {
      Logger.error('[DATA] recordAnswerForGameTask:error', error);
    }
    if (gameMode !== GameMode.LEARN) return;
    QVStaticCategory.saveProgress(QVStaticLocation.getById(gameTask.locationId)?.categories ?? []);
  }

  /** Notes that a location was played, for rounds that don't count for learning. */
  static recordLastPlayedForLocationId(locationId: string): void {
    try {
      UserdataLocation.recordLastPlayedForLocationId(locationId);
    } catch (error) {
      Logger.error('[DATA] recordLastPlayedForLocationId:error', error);
    }
  }

  // Finders

  static getById(uuid: string | null | undefined): QVStaticLocation | null {
    return findInWorld(QVStaticLocation, uuid);
  }

  /** Finds a place by its exact English title. */
  static getByTitle(title: string): QVStaticLocation | null {
    return worldRecords(QVStaticLocation).where({ title_en: title }).first;
  }

  static getLocationsByType(locationType: string): Collection<QVStaticLocation> {
    return worldRecords(QVStaticLocation).where({ locationType });
  }

  static getAll(): Collection<QVStaticLocation> {
    return worldRecords(QVStaticLocation);
  }
}

/** Without this a question mark in the name would end the path. The browser encodes the rest. */
function articleAddress(language: string, page: string): string {
  return `https://${language}.wikipedia.org/wiki/${page.replaceAll('?', '%3F')}`;
}
