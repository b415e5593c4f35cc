import { useEffect, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { CardGroup, CardRow } from '@/kit/CardList';
import { LoadingView } from '@/kit/LoadingView';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { withClick } from '@/kit/withClick';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';

/** A source or library that the app uses, with its licence. */
interface Notice {
  title: string;
  /** What the app uses it for. */
  use?: string;
  licence: string;
  text: string;
}

async function readNotices(file: string): Promise<Notice[]> {
  const response = await fetch(`${import.meta.env.BASE_URL}${file}`);
  if (!response.ok) throw new Error(`${file}: ${response.status}`);
  return response.json();
}

/** The sources of the world's data, and the libraries in the app. */
export function LicensesView() {
  const [notices, setNotices] = useState<{ data: Notice[]; libraries: Notice[] } | null>(null);
  const [error, setError] = useState<Error | null>(null);
  useEffect(() => {
    if (error) return;
    Promise.all([readNotices('credits.json'), readNotices('licenses.json')])
      .then(([data, libraries]) => setNotices({ data, libraries }))
      .catch((reason) => {
        Logger.error('[UI] LicensesView', reason);
        setError(new Error());
      });
  }, [error]);

  if (!notices) return <LoadingView error={error} onRetry={() => setError(null)} />;
  return (
    <>
      <CardGroup title={localizedString('about_data_sources')}>
        {notices.data.map((notice) => (
          <NoticeRow key={notice.title} {...notice} />
        ))}
      </CardGroup>
      <CardGroup title={localizedString('about_licenses')}>
        {notices.libraries.map((notice) => (
          <NoticeRow key={notice.title} {...notice} />
        ))}
      </CardGroup>
    </>
  );
}

/** A tap shows the whole text. */
function NoticeRow({ title, use, licence, text }: Notice) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <CardRow
      title={title}
      subtitle={[use, licence].filter(Boolean).join(' · ')}
      onPress={withClick(() => setIsOpen(!isOpen))}
      pressed={isOpen}
    >
      {isOpen && (
        <StyledTextNew size="m" fontWeight="light" color={StyleConstants.COLORS.SUBTITLE_TEXT}>
          {text}
        </StyledTextNew>
      )}
    </CardRow>
  );
}
