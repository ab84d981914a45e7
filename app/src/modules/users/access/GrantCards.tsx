/*
 * Four cards that edit the grants for pages, dashboards, devices and device sections. The first
 * three only choose a group and its definitions and leave the work to `GrantSwitches`. The
 * sections have chips under headings instead, and depend on a grant from another group: `config`
 * among the device rights.
 */
import DesignIcon from "~icons/material-symbols/dashboard-customize-outline-rounded";
import DevicesIcon from "~icons/material-symbols/devices-other-outline-rounded";
import SectionsIcon from "~icons/material-symbols/tune-rounded";
import PagesIcon from "~icons/material-symbols/visibility-outline-rounded";
import { Ks, KsChip, KsChipRow } from "@/config/themes";
import { S } from "@/generated/S";
import { SectionCard } from "@/widgets/cards/SectionCard";
import { dashDefs, deviceDefs, pageDefs } from "../permDefs";
import { permOn, withFlag } from "../PermissionMap";
import { sectionDefs } from "../sectionDefs";
import styles from "./access.module.css";
import { GrantSwitches, type Editing } from "./GrantSwitches";

export const PagesCard = (editing: Editing) => (
  <SectionCard title={S.uacPages} icon={PagesIcon} color={Ks.palette.teal} hint={S.uacPagesHint}>
    <GrantSwitches {...editing} group="pages" defs={pageDefs()} />
  </SectionCard>
);

/**
 * Without `edit`, the other switches keep their values but can't be changed.
 */
export const DashboardCard = (editing: Editing) => (
  <SectionCard title={S.uacOwnDesign} icon={DesignIcon} color={Ks.palette.violet} hint={S.uacEditMaster}>
    <GrantSwitches {...editing} group="dash" defs={dashDefs()} master="edit" />
  </SectionCard>
);

/**
 * There is no master here, so each switch can be changed by itself. Turning `config` on or off
 * also changes how `SectionsCard` looks.
 */
export const DevicesCard = (editing: Editing) => (
  <SectionCard title={S.dvDevices} icon={DevicesIcon} color={Ks.palette.success} hint={S.uacConfigMaster}>
    <GrantSwitches {...editing} group="device" defs={deviceDefs()} />
  </SectionCard>
);

export const SectionsCard = ({ map, onChange }: Editing) => {
  // `config` covers all sections, so the chips are then shown as selected and locked. The map
  // keeps the single choices, and they show again once `config` is withdrawn.
  const hasAll = permOn(map, "device", "config");
  return (
    <SectionCard
      title={S.uacSections}
      icon={SectionsIcon}
      color={Ks.palette.warning}
      hint={hasAll ? S.uacSectionsAll : S.uacSectionsPick}
    >
      {sectionDefs().map(({ group, sections }) => (
        <div key={group}>
          <h3 className={styles.group}>{group}</h3>
          <KsChipRow label={group} wrap>
            {sections.map(([key, label]) => {
              // The stored grant, without regard to `config`. A tap sets the opposite of what was
              // shown, which is the same thing, because chips are locked while `config` is on.
              const isOn = permOn(map, "deviceSections", key);
              return (
                <KsChip
                  key={key}
                  selected={hasAll || isOn}
                  disabled={hasAll}
                  onTap={() => onChange((latest) => withFlag(latest, "deviceSections", key, !isOn))}
                >
                  {label}
                </KsChip>
              );
            })}
          </KsChipRow>
        </div>
      ))}
    </SectionCard>
  );
};
