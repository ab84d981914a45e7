/*
 * Shows the groups as a row of cards under a header with a button for a new one. Each card picks
 * its members out of the full device list, derives its control from them and sends the switch's
 * command itself. A tap on a card, or a newly created group, hands the id to `onEnter`, and the
 * parent decides what to show.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import { KsButton, KsCard, KsIconChip, KsSectionHeader, KsSkeleton, KsSwitch } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { devicesAmong } from "../deviceFilter";
import type { ListedDevice } from "../ListedDevice";
import type { Group } from "./Group";
import styles from "./groups.module.css";
import { groupIcon, membersText } from "./groupWording";
import { useGroupActions } from "./useGroupActions";
import { useGroupControl, useGroupPower } from "./useGroupControl";

/**
 * `devices` is the whole list, not the members of one group; each card narrows it down.
 */
interface Props {
  devices: readonly ListedDevice[];
  onEnter: (id: string) => void;
}

/** The groups side by side, each with its switch. */
export const GroupStrip = ({ groups, devices, onEnter }: Props & { groups: Load<readonly Group[]> }) => {
  const { create } = useGroupActions("groups");
  // The sheet gives undefined when people cancel and an empty id when the new group couldn't be
  // found again. Neither enters a group.
  const add = (
    <KsButton
      look="text"
      icon={AddIcon}
      aria-label={S.dvNewGroup}
      onClick={() => void create().then((id) => id && onEnter(id))}
    >
      {S.dvNew}
    </KsButton>
  );
  return (
    <section>
      <KsSectionHeader title={S.dvGroups} trailing={add} />
      <Loaded
        small
        load={groups}
        skeleton={<KsSkeleton height={104} radius={16} />}
        empty={<p className={styles.none}>{S.dvNoGroups}</p>}
      >
        {(all) => (
          <div className={styles.strip}>
            {all.map((group) => (
              <GroupCard key={group.id} {...{ group, devices, onEnter }} />
            ))}
          </div>
        )}
      </Loaded>
    </section>
  );
};

/**
 * A component of its own because it calls hooks for one group, and the number of groups can change
 * between renders.
 */
const GroupCard = ({ group, devices, onEnter }: Props & { group: Group }) => {
  // Cached for the same two arrays, so a render without new data gets the same array back. Ids
  // that aren't in the device list are left out, so the count on the card can be lower than
  // `deviceIds.length`.
  const members = devicesAmong(devices, group.deviceIds);
  const control = useGroupControl({ family: "groups", group, members });
  const power = useGroupPower(control.on, control.orders);
  return (
    <KsCard
      padding={12}
      className={styles.card}
      label={group.name}
      withControls
      onTap={() => onEnter(group.id)}
    >
      <span className={styles.top}>
        <KsIconChip
          icon={groupIcon("groups", group)}
          size={34}
          color={power.isOn ? "var(--ks-violet)" : "var(--ks-text-lo)"}
        />
        <KsSwitch
          value={power.isOn}
          semanticLabel={group.name}
          onChanged={control.canSwitch ? power.set : undefined}
        />
      </span>
      <bdi className={styles.name}>{group.name}</bdi>
      <span className={styles.members}>
        {power.state === "asked" ? S.appUpChecking : membersText(members.length, control.on)}
      </span>
    </KsCard>
  );
};
