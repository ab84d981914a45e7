/*
 * Shows energy use and its cost for a chosen range, next to the tariff that prices it. The chips
 * decide what useHistory loads, and that one result feeds both RangeFigures and HistoryCharts.
 * CycleCard depends on the meters and the tariff but not on the range.
 */
import { useDeferredValue, useState } from "react";
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import { KsChoiceChips, KsIconButton, KsSectionHeader, KsStack } from "@/config/themes";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import type { Range } from "@/widgets/trends/buckets";
import { CycleCard } from "./billing/CycleCard";
import { HistoryCharts } from "./history/HistoryCharts";
import { RangeFigures } from "./history/RangeFigures";
import { useHistory } from "./history/useHistory";
import styles from "./KestrinEnergyPage.module.css";
import type { Meter } from "./meters/Meter";
import { TariffCard, tariffPlaceholder } from "./tariff/TariffCard";
import type { useTariff } from "./tariff/useTariff";

interface Props {
  meters: readonly Meter[];
  /**
   * Compared in number with meters: 3 of 5 puts a note on the figures, 5 of 5 none.
   */
  live: readonly Meter[];
  /**
   * load is the state of the request, inForce the tariff to price by, and the two are used
   * separately: a failed load is reported while the figures go on with what inForce holds.
   */
  tariff: ReturnType<typeof useTariff>;
}

export function UseAndCost({ meters, live, tariff }: Props) {
  // The range is kept by useVisitState, while the open tariff card is plain state and closed again
  // after a new mount.
  const [range, setRange] = useVisitState<Range>("range", "today");
  const [isTariffOpen, setTariffOpen] = useState(false);
  // Deferred, so that the chip answers the tap before anything else is drawn.
  const history = useHistory(meters, useDeferredValue(range));
  // Tapping the chosen chip again would change no state, so it reloads the history instead. The
  // chips show range itself, and the history may lag a render behind. The tariff's Loaded is there
  // even while the card is closed, so that a failure shows either way; its placeholder appears
  // only if the card is open.
  return (
    <KsStack aria-label={S.egUseCost} as="section">
      <div className={styles.rangeBar}>
        <KsSectionHeader title={S.egUseCost} />
        <KsChoiceChips<Range>
          wrap
          label={S.egUseCost}
          options={[
            { value: "today", label: S.acToday },
            { value: "d7", label: S.eg7d },
            { value: "d30", label: S.eg30d },
          ]}
          value={range}
          onChange={(chosen) => (chosen === range ? void history.reload() : setRange(chosen))}
        />
        <KsIconButton
          icon={SettingsIcon}
          label={S.ksSettings}
          size={22}
          aria-expanded={isTariffOpen}
          onClick={() => setTariffOpen(!isTariffOpen)}
        />
      </div>
      {/* Without the tariff, the costs below use the phone's last price. This says why. */}
      <Loaded
        small
        load={tariff.load}
        failedTitle={S.egTariffFailed}
        skeleton={isTariffOpen ? tariffPlaceholder : null}
      >
        {() => isTariffOpen && <TariffCard />}
      </Loaded>
      <CycleCard meters={meters} tariff={tariff.inForce} />
      <RangeFigures
        history={history.data}
        tariff={tariff.inForce}
        note={live.length < meters.length ? S.avReportingOf(live.length, meters.length) : undefined}
      />
      <HistoryCharts history={history} />
    </KsStack>
  );
}
