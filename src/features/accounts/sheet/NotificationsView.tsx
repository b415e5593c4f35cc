import { useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { AppSettings } from '@/core/settings/AppSettings';
import { User } from '@/data/userdata/User';
import { switchDailyChallengeReminder } from '@/features/daily';
import { OnlineManager } from '@/features/online';
import { CardGroup, CardRow } from '@/kit/CardList';
import { Switch } from '@/kit/Switch';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { NotificationsManager } from '@/services/NotificationsManager';
import { useAppSelector } from '@/store/hooks';
import { userSelectors } from '@/store/selectors/userSelectors';
import { EditPage } from './EditPage';
import type { PageProps } from './pages';

/** Asks the player for permission once. The setting is stored whatever the answer is. */
async function ensurePermission(): Promise<void> {
  if (!NotificationsManager.getPermissions()) await NotificationsManager.requestPermissions();
  NotificationsManager.warnIfRefused();
}

async function switchDaily(on: boolean): Promise<void> {
  if (on) await ensurePermission();
  switchDailyChallengeReminder(on);
}

async function switchRepetition(on: boolean): Promise<void> {
  if (on) await ensurePermission();
  AppSettings.setLearnScheduleEnabled(on);
  if (on) AppSettings.setLearnScheduleOptedIn(true);
}

async function switchOnline(on: boolean): Promise<void> {
  if (on) await ensurePermission();
  await OnlineManager.setNotificationsEnabled(on);
}

interface RowProps {
  titleKey: TextKey;
  value: boolean;
  onChange: (on: boolean) => void;
  testID: string;
}

function Row({ titleKey, value, onChange, testID }: RowProps) {
  const title = localizedString(titleKey);
  return (
    <CardRow
      title={title}
      accessory={<Switch value={value} onValueChange={onChange} accessibilityLabel={title} testID={testID} />}
    />
  );
}

export function NotificationsView({ navigation }: PageProps<'UserNotifications'>) {
  // Shows the account's value, so the player sees whether a change has been stored.
  const isOnline = useAppSelector((state) => Boolean(userSelectors.getUser(state)?.notificationsEnabled));
  const hasAccount = Boolean(User.getCurrentUser()?.firebaseUid);
  const [isDaily, setIsDaily] = useState(AppSettings.getDailyChallengeReminderEnabled);
  const [isRepetition, setIsRepetition] = useState(() => AppSettings.getLearnScheduleEnabled(false));
  return (
    <EditPage
      title={localizedString('onlinenotifications_title')}
      onBack={navigation.goBack}
      backTestID={Test.ID.USER_NOTIF_BACK}
    >
      <CardGroup>
        {hasAccount && (
          <Row
            titleKey="notif_type_online"
            value={isOnline}
            onChange={(on) => void switchOnline(on)}
            testID={Test.ID.USER_NOTIF_ONLINE}
          />
        )}
        <Row
          titleKey="notif_type_daily_challenge"
          value={isDaily}
          onChange={(on) => void switchDaily(on).then(() => setIsDaily(on))}
          testID={Test.ID.USER_NOTIF_DAILY}
        />
        <Row
          titleKey="notif_type_repetition"
          value={isRepetition}
          onChange={(on) => void switchRepetition(on).then(() => setIsRepetition(on))}
          testID={Test.ID.USER_NOTIF_REPETITION}
        />
      </CardGroup>
    </EditPage>
  );
}
