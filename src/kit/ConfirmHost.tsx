import { useEffect, useId, useRef, useSyncExternalStore } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { StyleConstants } from '@/core/StyleConstants';
import { Button } from './Button';
import styles from './ConfirmHost.module.css';
import { StyledText } from './StyledText';

/** Draws the question that `AlertManager.showConfirm` asks, above everything else. */
export function ConfirmHost() {
  const question = useSyncExternalStore(AlertManager.subscribe, AlertManager.getQuestion);
  const dialog = useRef<HTMLDialogElement>(null);
  const title = useId();

  useEffect(() => {
    if (question) dialog.current?.showModal();
  }, [question]);

  if (!question) return null;
  const cancel = () => AlertManager.answerQuestion(false);
  return (
    <dialog ref={dialog} className={styles.dialog} aria-labelledby={title} onCancel={cancel}>
      <StyledText dark bold center size="l">
        <span id={title}>{question.title}</span>
      </StyledText>
      <StyledText dark center>
        {question.message}
      </StyledText>
      <div className={styles.buttons}>
        <Button
          pill
          size="large"
          variant="ghost"
          color={StyleConstants.COLORS.SUBTITLE_TEXT}
          title={question.cancelText}
          onPress={cancel}
        />
        <Button
          pill
          size="large"
          title={question.confirmText}
          onPress={() => AlertManager.answerQuestion(true)}
        />
      </div>
    </dialog>
  );
}
