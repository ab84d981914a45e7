/*
 * Shows insights and mailed reports on two tabs fed by a single load. Each tab hands Loaded the
 * same feed with data narrowed to its own list, so loading, errors and refresh are common to both.
 * Acknowledging goes through useInsights, and all changes to reports through one set of actions.
 */
import { useState } from "react";
import SparkleIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import AckAllIcon from "~icons/material-symbols/done-all-rounded";
import MailIcon from "~icons/material-symbols/mark-email-unread-outline-rounded";
import ReportIcon from "~icons/material-symbols/schedule-send-outline-rounded";
import {
  Ks,
  KsCard,
  KsEmptyState,
  KsFab,
  KsIconButton,
  KsNote,
  KsSkeletonList,
  KsTabs,
} from "@/config/themes";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { InsightCard } from "./InsightCard";
import { ReportCard } from "./ReportCard";
import { useInsights } from "./useInsights";
import { useReportActions } from "./useReportActions";

type Tab = "insights" | "reports";

/** What the brand backend has found out about the devices, and the reports that it mails. */
export const InsightsPage = () => {
  const [tab, setTab] = useState<Tab>("insights");
  const { feed, ack, ackAll } = useInsights();
  // Created once here and passed to each card as well as to the schedule button, so the cards have
  // to ask about their own report's id.
  const actions = useReportActions();
  // Before the first answer both lists are undefined, and smtp is taken as true so that the note
  // about mail doesn't appear too early.
  const { insights, reports, smtp = true } = feed.data ?? {};

  // Empty arrays are truthy, so two empty lists still give a subtitle with zeros. Only missing
  // data leaves this undefined, and then the subtitle shows the loading text, or nothing after an
  // error.
  const counts = insights && reports && S.igSubtitle(insights.length, S.igReportsN(reports.length));
  // Spread into the Loaded of either tab, so both look alike while loading and on failure.
  const states = {
    skeleton: <KsSkeletonList count={5} />,
    // The fallback text depends on the open tab: if its list already has entries they are old ones
    // that can't be refreshed, otherwise the message has to make clear that the list isn't known
    // to be empty.
    why: (error: unknown) =>
      whyNotDone(error, (tab === "insights" ? insights : reports)?.length ? S.igUnreachable : S.igNotEmpty),
  };

  // The button to acknowledge everything needs at least one insight, and passes on the list as
  // rendered. The button to schedule a report belongs to the reports tab alone.
  return (
    <KsPage
      wide
      title={S.igTitle}
      subtitle={counts ?? (feed.error === undefined ? S.alLoading : "")}
      actions={
        insights?.length ? (
          <KsIconButton
            icon={AckAllIcon}
            label={S.igAckAll}
            busy={ackAll.isBusy()}
            onClick={() => void ackAll.run(insights)}
          />
        ) : undefined
      }
      bottom={
        <KsTabs<Tab>
          label={S.igTitle}
          options={[
            { value: "insights", label: S.igInsights },
            { value: "reports", label: S.igReports },
          ]}
          value={tab}
          onChange={setTab}
        />
      }
      onRefresh={feed.reload}
      fab={
        tab === "reports" && (
          <KsFab
            label={S.igSchedule}
            busy={actions.schedule.isBusy()}
            onTap={() => void actions.schedule.run()}
          />
        )
      }
    >
      {tab === "insights" ? (
        <Loaded
          {...states}
          load={{ ...feed, data: insights }}
          empty={<KsEmptyState icon={SparkleIcon} title={S.igNothing} message={S.igNothingBody} />}
        >
          {(all) => (
            <CardGrid items={all}>
              {(insight) => <InsightCard insight={insight} onAck={() => void ack(insight.id)} />}
            </CardGrid>
          )}
        </Loaded>
      ) : (
        <>
          {!smtp && <KsNote boxed icon={MailIcon} color={Ks.palette.warning} text={S.igNoEmail} />}
          <Loaded
            {...states}
            load={{ ...feed, data: reports }}
            empty={
              <KsCard>
                <KsNote icon={ReportIcon} text={S.igNoReports} />
              </KsCard>
            }
          >
            {(all) => (
              <CardGrid items={all}>{(report) => <ReportCard report={report} actions={actions} />}</CardGrid>
            )}
          </Loaded>
        </>
      )}
    </KsPage>
  );
};
