/*
 * Shows the pending question of AlertManager as a modal dialog, one at a time, and reports the
 * answer back. The dialog keeps no state of its own: a button calls `answerQuestion`, the store
 * changes, and the subscription then brings the next question or removes the dialog.
 */
import { useId, useRef, useSyncExternalStore } from 'react';
import { AlertManager, type Question } from '@/core/AlertManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useModalLayer } from '@/platform/sheets/useModalLayer';
import { Button } from './Button';
import styles from './ConfirmHost.module.css';
import { StyledText } from './StyledText';

const cancel = () => AlertManager.answerQuestion(false);
const confirm = () => AlertManager.answerQuestion(true);

/** Shows the questions of `AlertManager.showConfirm`. */
export function ConfirmHost() {
  // `getQuestion` has to return the same object until the question changes, because React compares
  // snapshots by identity and would otherwise render again and again.
  const question = useSyncExternalStore(AlertManager.subscribe, AlertManager.getQuestion);
  // Each question gets a new window, so that it is above everything that has opened since the last one.
  return question && <ConfirmDialog key={question.id} {...question} />;
}

function ConfirmDialog({ title, message, cancelText, confirmText }: Question) {
  const dialog = useRef<HTMLDialogElement>(null);
  // One id serves two elements: the message has it as it is, the title with "title" appended.
  const id = useId();
  useModalLayer(dialog, cancel);
  return (
    <dialog ref={dialog} className={styles.dialog} aria-labelledby={`${id}title`} aria-describedby={id}>
      <StyledText id={`${id}title`} heading={2} dark bold center size="l">
        {title}
      </StyledText>
      <StyledText id={id} dark center condensed style={{ paddingTop: StyleConstants.PADDING.SMALL }}>
        {message}
      </StyledText>
      <div className={styles.buttons}>
        <Button
          pill
          size="large"
          variant="ghost"
          color={StyleConstants.COLORS.SUBTITLE_TEXT}
          title={cancelText}
          onPress={cancel}
        />
        <Button pill size="large" title={confirmText} onPress={confirm} />
      </div>
    </dialog>
  );
}
