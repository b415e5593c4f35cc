import { useEffect, useMemo, useState } from 'react';
import { ResultStatus } from '@/core/enumerations';
import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Annotations } from '@/map/Annotations';
import { type Press, Source } from '@/platform/map-view';
import { FxBus } from '@/quiz/effects/FxBus';
import { CountryFill, codesFilter } from '@/quiz/map/CountryFill';
import { HighlightedFeatures } from '@/quiz/map/Highlights';
import { plainWorld, WORLD_CAMERA } from '@/quiz/map/plainWorld';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { markCountry, useLocationByCode } from '@/quiz/map/useLocationByCode';
import { usePressedPlace } from '@/quiz/map/usePressedPlace';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useAnswersCount } from '@/quiz/runs/useAnswersCount';
import { useAppSelector } from '@/store/hooks';
import {
  selectMpFoundIds,
  selectMpIdleTease,
  selectMpMatchIds,
  selectMpRoundIndex,
  selectMpStatus,
  selectMpWrongIds,
} from '@/store/selectors/matchPointSelectors';
import { store } from '@/store/store';
import { MatchPointManager } from './MatchPointManager';

const WORLD_COUNTRIES = 'Cf4kzAVMfmKfl02IItWO';
const PADDING = { paddingTop: 40, paddingRight: 24, paddingBottom: 220, paddingLeft: 24 };
const FOUND_GREEN = MapConstants.COLORS.RIGHT;
const NONE: readonly string[] = [];

/** The world to tap on. After a round a tap on one of its countries opens the name. */
export function MatchPointMapView() {
  const status = useAppSelector(selectMpStatus);
  const roundIndex = useAppSelector(selectMpRoundIndex);
  const category = useMemo(() => QVStaticCategory.getById(WORLD_COUNTRIES), []);
  const write = () => JSON.stringify(plainWorld());
  const map = useScreenMap({ padding: PADDING, look: 'match point', write, start: WORLD_CAMERA });
  const { manager } = map;
  const findPlace = usePressedPlace(manager);
  const answersCount = useAnswersCount(status === 'running');
  const [named, setNamed] = useState({ roundIndex, codes: NONE });
  const isRunning = status === 'running';
  if (isRunning && named.codes.length > 0) setNamed({ roundIndex, codes: NONE });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each round begins with the whole world
  useEffect(() => {
    if (isRunning) manager.setCamera(WORLD_CAMERA, true, null, 'matchPointRoundStart');
  }, [manager, isRunning, roundIndex]);
  useEffect(() => {
    FxBus.setProjector(({ latitude, longitude }) => {
      const point = manager.mapView?.project([longitude, latitude]);
      return point ?? [Number.NaN, Number.NaN];
    });
    return () => FxBus.setProjector(null);
  }, [manager]);

  const press = async (at: Press) => {
    if (!category || status === 'idle' || (isRunning && !answersCount())) return;
    const country = (await findPlace(category, at, { tinyPriority: false }))?.location;
    if (!country) return;
    const now = store.getState().matchPoint;
    if (now.status === 'running') {
      MatchPointManager.tapCountry(country);
      return;
    }
    const codes = country
      .getAdm0A3s()
      .filter((code) => now.matchIds.includes(code) || now.wrongIds.includes(code));
    if (codes.length === 0) return;
    MatchPointManager.cancelRevealAutoAdvance();
    setNamed((last) => ({ roundIndex, codes: [...new Set([...last.codes, ...codes])] }));
  };

  return (
    <ScreenMap
      map={map}
      testID="match_point_map_view"
      onPress={press}
      onRegionWillChange={({ byUser }) => {
        if (byUser) MatchPointManager.cancelRevealAutoAdvance();
      }}
    >
      <MatchPointHighlights />
      <MatchPointAnnotations category={category} codes={isRunning ? NONE : named.codes} />
    </ScreenMap>
  );
}

/** Found and wrong countries; after a round those that were missed; before a run what the card hints at. */
function MatchPointHighlights() {
  const status = useAppSelector(selectMpStatus);
  const matchIds = useAppSelector(selectMpMatchIds);
  const foundIds = useAppSelector(selectMpFoundIds);
  const wrongIds = useAppSelector(selectMpWrongIds);
  const tease = useAppSelector(selectMpIdleTease);
  const isRevealed = status === 'reveal' || status === 'finished';
  return (
    <>
      <Source id={MapConstants.LAYER_NAMES.COUNTRIES}>
        <CountryFill
          name="match_point_tease"
          codes={status === 'idle' && tease ? tease.matchIds : NONE}
          color={StyleConstants.COLORS.PRIMARY}
          opacity={0.55}
          lineDarker={12}
        />
        <CountryFill
          name="match_point_reveal"
          codes={isRevealed ? matchIds.filter((id) => !foundIds.includes(id)) : NONE}
          color={styleUtils.lighten(FOUND_GREEN, 22)}
          lineDarker={32}
        />
        <CountryFill name="match_point_found" codes={foundIds} color={FOUND_GREEN} lineDarker={15} />
      </Source>
      <HighlightedFeatures source="countries" filters={{ INCORRECT: codesFilter(wrongIds) }} />
    </>
  );
}

interface AnnotationsProps {
  category: QVStaticCategory | null;
  /** The countries whose names the player has opened. */
  codes: readonly string[];
}

function MatchPointAnnotations({ category, codes }: AnnotationsProps) {
  const byCode = useLocationByCode(category);
  const wrongIds = useAppSelector(selectMpWrongIds);
  const annotations = useMemo(
    () =>
      codes.flatMap((code) => {
        const status = wrongIds.includes(code) ? ResultStatus.WRONG : ResultStatus.RIGHT;
        return markCountry(`mp-reveal-${code}`, status, byCode.get(code)) ?? [];
      }),
    [codes, byCode, wrongIds],
  );
  return <Annotations annotations={annotations} />;
}
