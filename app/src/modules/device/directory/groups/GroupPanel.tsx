/*
 * Draws the card of the entered room or group, with its menu, a close button and the controls for
 * all members at once. `useGroupControl` supplies the level, the number of members that are on and
 * the orders. The two buttons send these orders through `useGroupPower` and the slider through
 * `useCommanded`, so both share one set of questions and messages. While a command of the buttons
 * is under way, the subtitle tells its progress instead of the member count.
 */
import { useState } from "react";
import CloseIcon from "~icons/material-symbols/close-rounded";
import PowerOffIcon from "~icons/material-symbols/power-off-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import { KsButton, KsCard, KsIconChip, KsListTile, KsMoreButton, KsSlider } from "@/config/themes";
import { useCommanded } from "@/core/data/useCommanded";
import { isUnderWay } from "@/core/data/useWishes";
import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { useBackKey } from "@/utils/useBackKey";
import { Group } from "./Group";
import styles from "./groups.module.css";
import { groupIcon, membersText } from "./groupWording";
import { useGroupActions } from "./useGroupActions";
import { useGroupControl, useGroupPower, type Entered, type GroupControl } from "./useGroupControl";

/** Stands above the devices of the room or the group that people look into, and switches them all. */
export const GroupPanel = ({ entered, onLeave }: { entered: Entered; onLeave: () => void }) => {
  const { family, group, members } = entered;
  const { showMenu, isBusy } = useGroupActions(family);
  const control = useGroupControl(entered);
  useBackKey(onLeave);
  // The message of the orders comes first, such as the one that names devices still on. Without
  // one, a plain confirmation appears only where the number of members that are on is unknown;
  // otherwise the subtitle already shows the new count.
  const power = useGroupPower(control.on, {
    ...control.orders,
    // Some outputs may still be on where not all members are known.
    done: (reply, on) => control.orders.done(reply, on) ?? (control.on === undefined ? undefined : S.done),
  });
  // The direction of the last tap. `power.state` tells how far a command has come, and this picks
  // the words for it and decides whether the "on" button looks busy.
  const [wanted, setWanted] = useState(false);
  const turn = (on: boolean) => {
    setWanted(on);
    power.set(on);
  };
  const turning = wanted ? S.dvTurningOn(group.name) : S.dvTurningOff(group.name);
  // False once nothing is asked or sent, and the subtitle then falls back to the member count.
  const told = power.state === "asked" ? S.appUpChecking : power.state === "sent" && turning;

  return (
    <section aria-label={group.name}>
      <KsCard padding={0} className={styles.panel}>
        <KsListTile
          title={group.name}
          subtitle={told || membersText(members.length, control.on)}
          leading={<KsIconChip icon={groupIcon(family, group)} color="var(--ks-violet)" />}
          trailing={
            <>
              <KsMoreButton
                label={`${S.a11yMore}: ${group.name}`}
                busy={isBusy(group.id)}
                onPressed={() => void showMenu(group)}
              />
              <KsMoreButton icon={CloseIcon} label={S.close} onPressed={onLeave} />
            </>
          }
        />
        {control.canSwitch && (
          <div className={styles.controls}>
            {Group.isDimmer(group) && <Brightness control={control} />}
            <div className={styles.buttons}>
              <KsButton icon={PowerIcon} busy={isUnderWay(power.state) && wanted} onClick={() => turn(true)}>
                {S.dvAllOn}
              </KsButton>
              <KsButton look="outlined" icon={PowerOffIcon} onClick={() => turn(false)}>
                {S.dvAllOff}
              </KsButton>
            </div>
          </div>
        )}
      </KsCard>
    </section>
  );
};

/** Sends when people let go: every step would go to every member. */
const Brightness = ({ control }: { control: GroupControl }) => {
  // Follows its own command, apart from that of the buttons, so moving the slider doesn't change
  // their state or the subtitle.
  const { value, set } = useCommanded<number>(control.level, control.orders);
  const format = (level: number) => `${numberText(level, 0)} %`;
  return <KsSlider label={S.dvBrightness} value={value} format={format} onCommit={set} />;
};
