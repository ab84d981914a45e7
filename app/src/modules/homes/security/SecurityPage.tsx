import OpenIcon from "~icons/material-symbols/open-in-new-rounded";
import ShieldIcon from "~icons/material-symbols/shield-outline-rounded";
import { KsEmptyState, KsSkeletonList } from "@/config/themes";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { openSetUp } from "./openSetUp";
import { PlaceView } from "./PlaceView";
import styles from "./PlaceView.module.css";
import { SecPlace } from "./SecPlace";
import { useSecurity, whyFailed } from "./useSecurity";

const byAlarm = (one: SecPlace, other: SecPlace) =>
  Number(SecPlace.alarming(other)) - Number(SecPlace.alarming(one));

/** Every secured home of the user: arming, sensors, who is there, and what happened. */
export const SecurityPage = () => {
  const { places, actions } = useSecurity();
  return (
    <KsPage
      wide
      title={S.secTitle}
      load={places}
      why={whyFailed}
      skeleton={<KsSkeletonList count={5} />}
      empty={
        <KsEmptyState
          icon={ShieldIcon}
          title={S.secNoHomes}
          message={S.secNoHomesBody}
          actionLabel={S.secSetUpOnWeb}
          actionIcon={OpenIcon}
          onAction={openSetUp}
        />
      }
    >
      {(all) => (
        <>
          {/* Alarms come first, so that people who open a notification don't meet a calm home. */}
          {all.toSorted(byAlarm).map((place) => (
            <PlaceView key={place.id} place={place} actions={actions} />
          ))}
          <p className={styles.smallPrint}>{S.secNotMonitored}</p>
        </>
      )}
    </KsPage>
  );
};
