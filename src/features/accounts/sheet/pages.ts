import type { FieldName } from './fields';

/** What each page of the sheet is given when it opens. */
export interface PageParams {
  UserMain: Record<string, never>;
  /** Without a profile the page adds one. */
  UserEdit: { userId: string | null };
  UserField: { field?: FieldName };
  UserPassword: Record<string, never>;
  UserUpgrade: Record<string, never>;
  UserNotifications: Record<string, never>;
}

export type PageName = keyof PageParams;

export interface PageNavigation {
  navigate<Name extends PageName>(name: Name, params?: PageParams[Name]): void;
  /** Ends the page that calls it, however late; stays on the first one. */
  goBack(): void;
}

export interface PageProps<Name extends PageName = PageName> {
  navigation: PageNavigation;
  route: { params: PageParams[Name] };
  /** Closes the whole sheet. */
  dismiss(): void;
}
