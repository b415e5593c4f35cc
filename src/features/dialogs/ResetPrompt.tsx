import { StyleConstants } from '@/core/look/StyleConstants';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { ModalView } from '@/kit/ModalView';
import { localizedString } from '@/localisation/localizedString';
import { DialogsManager } from '@/services/DialogsManager';
import { ButtonStack, PromptButton } from './ButtonStack';
import { PromptTitle } from './PromptTitle';

/** Deletes the learning progress of all categories, or of the one played last. */
export function ResetPrompt() {
  const { ERROR } = StyleConstants.COLORS;
  const last = QVStaticCategory.getLast();
  const close = DialogsManager.hideLearnResetPrompt;
  const resetAll = () => {
    QVStaticCategory.resetLearnModeForAll();
    close();
  };
  const resetLast = () => {
    last?.resetLearnMode();
    close();
  };
  const header = <PromptTitle>{localizedString('Reset learn progress')}</PromptTitle>;
  return (
    <ModalView narrow header={header} onBack={close}>
      <ButtonStack>
        <PromptButton color={ERROR} title={localizedString('All categories')} onPress={resetAll} />
        {last && <PromptButton color={ERROR} title={last.title} onPress={resetLast} />}
        <PromptButton variant="ghost" title={localizedString('Cancel')} onPress={close} />
      </ButtonStack>
    </ModalView>
  );
}
