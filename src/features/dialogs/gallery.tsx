import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { Button } from '@/kit/Button';
import { DialogsManager } from '@/services/DialogsManager';
import { dialogActions } from '@/store/dialogsReducer';
import { store } from '@/store/store';
import { Dialogs } from './Dialogs';

/** Buttons that show each prompt, below the gallery of components. */
const RAISE = {
  support: DialogsManager.showSupportPrompt,
  feedback: () => DialogsManager.showFeedbackPrompt(),
  report: () => DialogsManager.showFeedbackPrompt('a-place'),
  reset: DialogsManager.showLearnResetPrompt,
  invitation: () => DialogsManager.showMultiplayerInvitePrompt('ABCDE', 'Ada vs Bo'),
  home: () => store.dispatch(dialogActions.showHomeScreenPrompt()),
  age: () => DialogsManager.showAgeGate(null),
};

DialogsManager.initialize(store.dispatch, store.getState);
const host = document.getElementById('prompts');
if (host) {
  createRoot(host).render(
    <Provider store={store}>
      <nav style={{ position: 'fixed', inset: 'auto 0 0', display: 'flex', gap: 4, padding: 4 }}>
        {Object.entries(RAISE).map(([name, raise]) => (
          <Button key={name} title={name} onPress={raise} testID={name} />
        ))}
      </nav>
      <Dialogs />
    </Provider>,
  );
}
