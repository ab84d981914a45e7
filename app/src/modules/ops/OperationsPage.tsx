import ClearIcon from "~icons/material-symbols/check-circle-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import InsightsIcon from "~icons/material-symbols/query-stats-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsCountText, KsEmptyState, KsFigure, KsIconButton, KsNote } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { KsPage } from "@/widgets/page/KsPage";
import { useIsOld } from "@/core/data/pageAge";
import styles from "./OperationsPage.module.css";
import { attentionCount, fetchSummary } from "./summary";
import { summaryTiles } from "./summaryTiles";

const Attention = ({ count }: { count: number }) => {
  const isOld = useIsOld();
  if (count > 0)
    return <KsNote boxed icon={WarningIcon} color={Ks.palette.warning} text={S.opvAttention(count)} />;
  return !isOld && <KsNote boxed icon={ClearIcon} color={Ks.palette.success} text={S.opvAllClear} />;
};

/** The site at a glance. Each figure opens the page where people can act on it. */
export const OperationsPage = () => {
  const viewer = useViewer();
  const load = useLoad({ key: ["operations"], load: ({ backend }) => fetchSummary(backend), every: 30_000 });
  return (
    <KsPage
      wide
      title={S.opvTitle}
      subtitle={load.data === undefined && !load.error ? S.alLoading : S.opvSubtitle}
      actions={
        <KsIconButton icon={HistoryIcon} label={S.chfTitle} onClick={() => navigateTo("/changeFeed")} />
      }
      load={load}
    >
      {(summary) =>
        summary ? (
          <>
            <Attention count={attentionCount(summary)} />
            <div className={styles.tiles}>
              {summaryTiles(summary).map(({ opens, audience, value, ...tile }) => (
                <KsFigure
                  key={tile.label}
                  {...tile}
                  value={<KsCountText text={String(value)} />}
                  onTap={audience?.(viewer) === false ? undefined : () => navigateTo(opens)}
                />
              ))}
            </div>
          </>
        ) : (
          <KsEmptyState icon={InsightsIcon} title={S.opvNoOverview} />
        )
      }
    </KsPage>
  );
};
