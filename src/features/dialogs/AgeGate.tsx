/*
 * Wraps the year prompt in a modal and keeps no state. The prompt stores the year before it calls
 * confirmAgeGate, which therefore gets none passed. Going back and cancelling both end in
 * hideAgeGate.
 */
import { ModalView } from '@/kit/ModalView';
import { localizedString } from '@/localisation/localizedString';
import { DialogsManager } from '@/services/DialogsManager';
import { PrivacyManager } from '@/services/PrivacyManager';
import { BirthYearPrompt } from './BirthYearPrompt';
import { PromptTitle } from './PromptTitle';

/** Asks for the player's age before something leads out of the children's edition. */
export function AgeGate() {
  const header = <PromptTitle>{localizedString('Please enter your year of birth to continue')}</PromptTitle>;
  return (
    <ModalView narrow front header={header} onBack={DialogsManager.hideAgeGate}>
      <BirthYearPrompt onConfirm={PrivacyManager.confirmAgeGate} onCancel={DialogsManager.hideAgeGate} />
    </ModalView>
  );
}
