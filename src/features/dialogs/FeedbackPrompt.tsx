import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { ModalStyles } from '@/kit/ModalStyles';
import { ModalView } from '@/kit/ModalView';
import { textSize } from '@/kit/textSize';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { DialogsManager } from '@/services/DialogsManager';
import { useAppSelector } from '@/store/hooks';
import { ButtonStack, PromptButton } from './ButtonStack';
import classes from './FeedbackPrompt.module.css';
import { PromptTitle } from './PromptTitle';

const fieldStyle = {
  ...ModalStyles.textInput,
  ...ModalStyles.textInputMultiline,
  // With smaller text iPhones would zoom into the page.
  fontSize: `max(16px, ${textSize(16)})`,
  borderRadius: StyleConstants.CORNER_RADIUS_BOTTOM_SHEET,
  '--placeholder': StyleConstants.COLORS.PLACEHOLDER_TEXT,
};

/** Sends a message to the support, in general or about a place. */
export function FeedbackPrompt() {
  const locationId = useAppSelector((state) => state.dialogs.feedbackPromptLocationId);
  const [message, setMessage] = useState('');
  const [isSending, setIsSending] = useState(false);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const send = async () => {
    if (isSending) return;
    if (message === '') {
      AlertManager.showError(localizedString('feedback_prompt_missing_message'));
      return;
    }
    setIsSending(true);
    const isSent = await FirebaseManager.sendFeedback(message, locationId);
    setIsSending(false);
    // The player may have closed the prompt and begun another message.
    if (isSent && isOpen.current) DialogsManager.hideFeedbackPrompt();
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key === 'Enter' && (event.ctrlKey || event.metaKey)) void send();
  };

  const title = localizedString(locationId ? 'feedback_prompt_report_title' : 'feedback_prompt_title');
  const header = <PromptTitle>{title}</PromptTitle>;
  return (
    <ModalView header={header} onBack={DialogsManager.hideFeedbackPrompt}>
      <div style={ModalStyles.textInputContainer}>
        <textarea
          className={classes.field}
          style={fieldStyle}
          value={message}
          placeholder={localizedString('feedback_message_placeholder')}
          aria-label={localizedString('feedback_message_placeholder')}
          autoCapitalize="none"
          autoCorrect="on"
          onChange={(event) => setMessage(event.target.value)}
          onKeyDown={onKeyDown}
        />
      </div>
      <ButtonStack>
        <PromptButton title={localizedString('Send')} showLoading={isSending} onPress={send} />
        <PromptButton
          variant="ghost"
          title={localizedString('Cancel')}
          onPress={DialogsManager.hideFeedbackPrompt}
        />
      </ButtonStack>
    </ModalView>
  );
}
