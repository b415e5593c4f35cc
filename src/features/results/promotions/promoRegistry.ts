import { dailyChallengePromo } from './dailyChallengePromo';
import type { PromoDefinition } from './PromoDefinition';
import { repetitionPromo } from './repetitionPromo';

/** All promotions. If two are added at the same time, the first one is shown first. */
export const promoRegistry: readonly PromoDefinition[] = [dailyChallengePromo, repetitionPromo];
