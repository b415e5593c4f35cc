import { type CSSProperties, useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { OnlineManager } from '@/features/online';
import { LoadingView } from '@/kit/LoadingView';
import { ModalView } from '@/kit/ModalView';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';
import { DialogsManager } from '@/services/DialogsManager';
import { useAppSelector } from '@/store/hooks';
import { PromptButton } from './ButtonStack';
import { PromptTitle } from './PromptTitle';

const waiting: CSSProperties = {
  display: 'grid',
  placeContent: 'center',
  height: 1.5 * StyleConstants.HEIGHT.LARGE_BUTTON,
};

const text: CSSProperties = { display: 'block', paddingBottom: StyleConstants.PADDING.LARGE };

/** Shown when a link has invited the player to a game. New players enter their name first. */
export function MultiplayerInvitePrompt() {
  const gameId = useAppSelector((state) => state.dialogs.multiplayerInviteGameId);
  const name = useAppSelector((state) => state.dialogs.multiplayerInviteName);
  const isWelcomed = useAppSelector((state) => state.settings.FIRST_GAME_SHOWN);
  const [isJoining, setIsJoining] = useState(false);
  const close = DialogsManager.hideMultiplayerInvitePrompt;
  if (!isWelcomed) return null;

  const join = async () => {
    setIsJoining(true);
    const hasJoined = await OnlineManager.joinGameFromLink(gameId ?? '').catch((error) => {
      // The manager has already told the player why the server refused.
      Logger.error('[UI] not joined', error);
      AlertManager.showError(localizedString('generic_connection_error'));
      return false;
    });
    setIsJoining(false);
    if (hasJoined) close();
  };
  if (isJoining) {
    return (
      <ModalView>
        <div style={waiting}>
          <LoadingView noPadding />
        </div>
      </ModalView>
    );
  }
  return (
    <ModalView
      header={<PromptTitle center={false}>{localizedString('multiplayer_invite_prompt_title')}</PromptTitle>}
      onClose={close}
    >
      <StyledText dark center style={text}>
        {localizedString('multiplayer_invite_prompt_subtitle', { name: name ?? '' })}
      </StyledText>
      <PromptButton title={localizedString('multiplayer_join_button')} onPress={join} />
    </ModalView>
  );
}
