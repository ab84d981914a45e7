/*
 * Loads the downtime of one site for a window of 1, 7 or 30 days and hands parts of that one reply
 * to the summary, the shifts, the bars and the list of stops. The site id comes from the route and
 * its name from the query. Another window means another key, and so another load. A stop chosen
 * from the list goes to the reason sheet, and the saved stop comes back into the shown data.
 */
import { useParams, useSearchParams } from "react-router";
import WebIcon from "~icons/material-symbols/open-in-new-rounded";
import { KsButton, KsChoiceChips, KsIconButton } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { webAppLink } from "@/modules/connect_shared/webApp";
import { tick } from "@/platform/haptics";
import { navigateTo } from "@/utils/appRouter";
import { path } from "@/utils/requests";
import { KsPage } from "@/widgets/page/KsPage";
import { PlacesApi, placesKeys } from "../PlacesApi";
import { Downtime, type StopReason, type StopRow } from "./Downtime";
import styles from "./downtime.module.css";
import { lostText, percent } from "./downtimeWording";
import { ParetoCard } from "./ParetoCard";
import { showReasonSheet } from "./ReasonSheet";
import { Shifts } from "./Shifts";
import { Stops } from "./Stops";

/** How much time a site lost, shift by shift, and why. */
export const DowntimePage = () => {
  const { id: siteId = "" } = useParams();
  const [address] = useSearchParams();
  const [days, setDays] = useVisitState("days", 1);
  // The days come last in the key, after the part for the site, which is what the reason sheet
  // names when it asks for a reload.
  const downtime = useLoad({
    key: [...placesKeys.downtime(siteId), days],
    load: ({ backend }) => PlacesApi.downtime(backend, siteId, days),
  });

  const chooseWindow = (chosen: number) => {
    // Tapping the window that is already chosen gives no haptic tick.
    if (chosen !== days) tick();
    setDays(chosen);
  };
  const sayWhy = async (stop: StopRow, reasons: readonly StopReason[]) => {
    const said = await showReasonSheet({ siteId, days, stop, reasons });
    // Nothing comes back if the sheet is closed without saving. Otherwise the stop is already
    // stored, so the change is confirmed at once.
    if (said) downtime.showAtOnce((all) => Downtime.withStop(all, said)).confirm();
  };
  const openWeb = () => navigateTo(webAppLink(`${path`/live/place/${siteId}`}?view=shifts`, S.dtTitle));

  // The share is shown only from 1 ms of lost time, which avoids dividing by zero: 45 of 60 lost
  // minutes with a reason give `percent(0.75)`. The key on the body builds it anew for another
  // window.
  return (
    <KsPage
      wide
      title={S.dtTitle}
      subtitle={address.get("name") ?? undefined}
      actions={<KsIconButton icon={WebIcon} label={S.plOpenWeb} onClick={openWeb} />}
      top={
        <KsChoiceChips<number>
          wrap
          label={S.dtWindow}
          options={[
            { value: 1, label: S.dtWin1 },
            { value: 7, label: S.dtWin7 },
            { value: 30, label: S.dtWin30 },
          ]}
          value={days}
          onChange={chooseWindow}
        />
      }
      load={downtime}
      failedTitle={S.dtLoadFailed}
      why={S.tryAgain}
    >
      {({ downMs, saidMs, pareto, stops, reasons, ...shifts }) => (
        <div key={days} className={styles.body}>
          <p className={styles.summary}>
            <strong>{lostText(downMs)}</strong>{" "}
            {downMs >= 1 && <span>{S.dtSaid(percent(saidMs / downMs))}</span>}
          </p>
          <Shifts {...shifts} />
          <ParetoCard bars={pareto} />
          <Stops stops={stops} onSayWhy={(stop) => void sayWhy(stop, reasons)} />
          <KsButton look="text" icon={WebIcon} className={styles.web} onClick={openWeb}>
            {S.dtGiveReasons}
          </KsButton>
        </div>
      )}
    </KsPage>
  );
};
