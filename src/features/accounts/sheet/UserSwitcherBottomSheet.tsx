import { type ComponentType, type RefObject, useMemo, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { BottomSheet, type SheetHandle } from '@/kit/BottomSheet';
import { localizedString } from '@/localisation/localizedString';
import classes from './AccountSheet.module.css';
import { EditNameView } from './EditNameView';
import { FieldView } from './FieldView';
import { MainView } from './MainView';
import { NotificationsView } from './NotificationsView';
import { PasswordView } from './PasswordView';
import type { PageName, PageNavigation, PageParams, PageProps } from './pages';
import { UpgradeView } from './UpgradeView';

const PAGES: { [Name in PageName]: ComponentType<PageProps<Name>> } = {
  UserMain: MainView,
  UserEdit: EditNameView,
  UserField: FieldView,
  UserPassword: PasswordView,
  UserUpgrade: UpgradeView,
  UserNotifications: NotificationsView,
};

interface PageEntry {
  name: PageName;
  params: PageParams[PageName];
}

const FIRST: PageEntry[] = [{ name: 'UserMain', params: {} }];

/** The account sheet: the profile, its account and the other profiles on this device. */
export function UserSwitcherBottomSheet({ modalRef }: { modalRef: RefObject<SheetHandle | null> }) {
  const [pages, setPages] = useState(FIRST);
  const page = pages.at(-1) ?? FIRST[0];
  const navigation = useMemo<PageNavigation>(
    () => ({
      navigate: (name, params) => setPages((before) => [...before, { name, params: params ?? {} }]),
      goBack: () =>
        setPages((before) => (before.length > 1 && before.at(-1) === page ? before.slice(0, -1) : before)),
    }),
    [page],
  );
  const { name, params } = page;
  const Page = PAGES[name] as ComponentType<PageProps>;
  return (
    <BottomSheet
      ref={modalRef}
      onDismiss={() => setPages(FIRST)}
      label={localizedString('online_title_profile')}
      testID={Test.ID.USER_SWITCHER_SHEET}
    >
      <div key={name} className={classes.page}>
        <Page navigation={navigation} route={{ params }} dismiss={() => modalRef.current?.dismiss()} />
      </div>
    </BottomSheet>
  );
}
