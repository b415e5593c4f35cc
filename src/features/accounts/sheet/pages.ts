import type { FieldName } from './fields';

/** The parameters of each page. */
export interface PageParams {
  UserMain: Record<string, never>;
  /** Without a profile the page adds a new one. */
  UserEdit: { userId: string | null };
  UserField: { field?: FieldName };
  UserPassword: Record<string, never>;
  UserUpgrade: Record<string, never>;
  UserNotifications: Record<string, never>;
}

export type PageName = keyof PageParams;

export interface PageNavigation {
  navigate<Name extends PageName>(name: Name, params?: PageParams[Name]): void;
  /** Closes the page that calls it, even later. On the first page it does nothing. */
  goBack(): void;
}

export interface PageProps<Name extends PageName = PageName> {
  navigation: PageNavigation;
  route: { params: PageParams[Name] };
  /** Closes the whole sheet. */
  dismiss(): void;
}
