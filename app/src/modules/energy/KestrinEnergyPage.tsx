/*
 * Puts the energy page together from news, live figures, use and cost, top consumers, reports and
 * a card for each meter. The readings of useMeters drive it: KsPage loads by them and hands the
 * meters to the sections. live holds those that useLiveMeters picks out, for the sections that
 * deal with present power. Alerts and unusual use have loads and failure titles of their own, so
 * they can fail without taking the page down.
 */
import { useQueryClient } from "@tanstack/react-query";
import NoMeterIcon from "~icons/material-symbols/electrical-services-rounded";
import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import OfflineIcon from "~icons/material-symbols/wifi-off-rounded";
import { KsEmptyState, KsSectionHeader, Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { AlertsCard } from "@/widgets/alerts/AlertsCard";
import { useAlerts } from "@/widgets/alerts/useAlerts";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { ReportsSection } from "@/widgets/reports/ReportsSection";
import { energyKeys } from "./energyKeys";
import { energyReport } from "./energyReport";
import { powerText } from "./energyWording";
import styles from "./KestrinEnergyPage.module.css";
import { LiveFigures } from "./meters/LiveFigures";
import { totalOf, type Meter } from "./meters/Meter";
import { MeterCard } from "./meters/MeterCard";
import { TopConsumers } from "./meters/TopConsumers";
import { useIsUnasked, useLiveMeters, useMeters } from "./meters/useMeters";
import { useTariff } from "./tariff/useTariff";
import { UnusualUseCard } from "./unusual/UnusualUseCard";
import { useUnusualUse } from "./unusual/useUnusualUse";
import { UseAndCost } from "./UseAndCost";

const { danger, warning, violet } = Ks.palette;

/**
 * Looked up by the type of an alert, so the keys must be spelled as the backend sends them.
 */
const alertLooks = new Map([
  ["budget_over", { icon: ErrorIcon, color: danger }],
  ["budget_warn", { icon: WarningIcon, color: warning }],
  ["meter_offline", { icon: OfflineIcon, color: violet }],
]);

/** If no meter has reported lately, the present power is unknown. */
const subtitleOf = (meters: readonly Meter[], live: readonly Meter[]) =>
  live.length > 0 || meters.length === 0
    ? S.egSubtitle(live.length, powerText(meters.length > 0 ? totalOf(live, "power") : 0))
    : S.cpUnknown;

export function KestrinEnergyPage() {
  const queries = useQueryClient();
  const tariff = useTariff();
  // The key is handed over so that these alerts are cached under the energy module's own name.
  const alerts = useAlerts("energy", energyKeys.alerts);
  const unusual = useUnusualUse();
  const readings = useMeters();
  // Hooks must run on every render, so before the first readings this one gets an empty list. The
  // result has to hold the same Meter objects as the readings, not copies, because the cards below
  // look them up with live.includes(meter).
  const live = useLiveMeters(readings.data ?? []);
  // While this is true, the cards get undefined for isLive: neither live nor silent.
  const isUnasked = useIsUnasked();

  // Renews the meter readings and, at the same time, the queries filed under energyKeys.pulled.
  // The type "active" leaves out queries that no mounted component uses. The promise waits for
  // both, and a query that fails in the second part doesn't reject it, since refetchQueries throws
  // only if asked to.
  const reload = async () => {
    await Promise.all([
      readings.reload(),
      queries.refetchQueries({ queryKey: energyKeys.pulled, type: "active" }),
    ]);
  };

  // In load, reload must follow the spread, or the one from readings would win and refresh the
  // meters alone. The report gets no currency as long as no tariff is in force.
  return (
    <KsPage
      wide
      title={S.egTitle}
      subtitle={(meters) => subtitleOf(meters, live)}
      load={{ ...readings, reload }}
      skeleton="chart"
      failedTitle={S.egMetersFailed}
      empty={<KsEmptyState icon={NoMeterIcon} title={S.egNoMeters} message={S.egNoMetersBody} />}
    >
      {(meters) => (
        <>
          <div className={styles.news}>
            <AlertsCard {...alerts} looks={alertLooks} failedTitle={S.egAlertsFailed} />
            <Loaded small load={unusual} failedTitle={S.uuLoadFailed} skeleton={null}>
              {(report) => <UnusualUseCard report={report} maxRows={99} />}
            </Loaded>
          </div>
          <LiveFigures meters={meters} live={live} />
          <UseAndCost {...{ meters, live, tariff }} />
          <TopConsumers live={live} />
          <ReportsSection {...energyReport(meters, tariff.inForce?.currency)} />
          <section aria-label={S.egMeters}>
            <KsSectionHeader title={S.egMeters} />
            <CardGrid items={meters}>
              {(meter) => <MeterCard meter={meter} isLive={isUnasked ? undefined : live.includes(meter)} />}
            </CardGrid>
          </section>
        </>
      )}
    </KsPage>
  );
}
