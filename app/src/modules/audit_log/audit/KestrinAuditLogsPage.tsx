/*
 * Lists the audit log in pages, with a search field on top. The search text drives everything: a
 * new text gives useAuditLogs another key, and its result feeds the count line, the page's loading
 * and failure states, the list and the loading of further pages.
 */
import HistoryIcon from "~icons/material-symbols/history-rounded";
import { KsEmptyState, KsSearchField } from "@/config/themes";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { EndlessList } from "@/widgets/EndlessList";
import { KsPage } from "@/widgets/page/KsPage";
import { MorePages } from "@/widgets/page/MorePages";
import { AuditLogCard } from "./AuditLogCard";
import { useAuditLogs } from "./useAuditLogs";

/**
 * The error comes first because a failed first load has no data either and would read as loading.
 * Once entries are there, an error leaves their count in place. The count covers what is loaded so
 * far, so hasMore picks a different wording.
 */
const countLine = ({ data, error, hasMore }: ReturnType<typeof useAuditLogs>) => {
  if (error !== undefined && !data?.length) return S.chfCouldNotLoad;
  if (!data) return S.alLoading;
  return hasMore ? S.audCountMore(data.length) : S.audCount(data.length);
};

export const KestrinAuditLogsPage = () => {
  const [search, setSearch] = useVisitState("search", "");
  const logs = useAuditLogs(search);
  // The list is keyed by the search, so each text gets a fresh list instead of one that keeps the
  // state of the previous results.
  return (
    <KsPage
      title={S.audTitle}
      subtitle={countLine(logs)}
      top={<KsSearchField placeholder={S.audSearch} initial={search} pause={400} onSearch={setSearch} />}
      load={logs}
      failedTitle={S.audLoadFailed}
      empty={<KsEmptyState icon={HistoryIcon} title={search ? S.audNoMatch(search) : S.audNone} />}
    >
      {(entries) => (
        <>
          <EndlessList key={search} items={entries} gap={10} place={search}>
            {(entry) => <AuditLogCard entry={entry} />}
          </EndlessList>
          <MorePages pages={logs} failedTitle={S.audMoreFailed} />
        </>
      )}
    </KsPage>
  );
};
