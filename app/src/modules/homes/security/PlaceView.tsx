/*
 * Lays out one home: its name and panic button, the banner and mode buttons, then sensors, people
 * and events. It holds no state of its own: the data comes from `place`, and every command goes
 * out through `actions`, whose busy marks come back as spinners and disabled buttons.
 */
import BellIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import { Ks, KsButton, KsLine, KsNote, KsSpinner, KsStack, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { ModeButtons } from "./ModeButtons";
import { openSetUp } from "./openSetUp";
import { Events, People, Sensors } from "./PlaceLists";
import styles from "./PlaceView.module.css";
import type { Mode, SecPlace } from "./SecPlace";
import { StatusBanner } from "./StatusBanner";
import { panicOf, type SecurityActions } from "./useSecurity";

export const PlaceView = ({ place, actions }: { place: SecPlace; actions: SecurityActions }) => {
  // A role other than "guest" or "owner" gets the member label, even one this code doesn't know.
  const { id, name, role, canArm, canSetup, sensors } = place;
  // The panic call is tracked under its own key, so its button shows a spinner for that call alone
  // and not while the home is being armed.
  const isCalling = actions.isBusy(panicOf(place));
  // Banner and buttons share this object, so they can't disagree about what is pending. A panic
  // call counts too: it blocks arming, but "off" stays available.
  const arming = {
    place,
    isPending: isCalling || actions.isBusy(id),
    onArm: (wish: Mode) => void actions.run({ place, wish }),
  };
  return (
    <section aria-label={name} className={styles.place}>
      <div className={styles.head}>
        <h2>
          <bdi>{name}</bdi>
        </h2>
        {role === "guest" && <KsStatusPill label={S.secGuest} color={Ks.palette.warning} />}
        {role !== "guest" && role !== "owner" && <KsStatusPill label={S.secMember} color={Ks.palette.teal} />}
        <KsButton
          danger
          look="outlined"
          icon={isCalling ? Busy : BellIcon}
          onClick={() => void actions.panic(place)}
        >
          {S.secPanic}
        </KsButton>
      </div>
      <KsStack>
        <StatusBanner {...arming} />
        <ModeButtons {...arming} />
        {!canArm && <KsNote text={S.secGuestNoArm} />}
        {canArm && sensors.length === 0 && (
          <KsLine gap={0} wrap justify="space-between">
            <KsNote text={S.secNotSetUp} />
            {canSetup && (
              <KsButton look="text" onClick={openSetUp}>
                {S.secSetUpOnWeb}
              </KsButton>
            )}
          </KsLine>
        )}
        {sensors.length > 0 && <Sensors place={place} />}
      </KsStack>
      <KsStack>
        <People place={place} onShare={(sharing) => void actions.share({ ...place, sharing })} />
        <Events place={place} />
      </KsStack>
    </section>
  );
};

/**
 * Kept outside `PlaceView` so that it is the same component on each render; one created inside
 * would be mounted anew each time and restart the spinner.
 */
const Busy = () => <KsSpinner size={18} />;
