/*
 * Draws a switch for each definition and turns a change into an `Edit` of one flag. The edit is a
 * function of the latest map and not a finished map, so that a change made before the next render
 * isn't lost.
 */
import { KsSwitchTile } from "@/config/themes";
import type { PermDef } from "../permDefs";
import { permOn, withFlag, type Edit, type Group, type PermissionMap } from "../PermissionMap";
import styles from "./access.module.css";

export interface Editing {
  map: PermissionMap;
  onChange: (edit: Edit) => void;
}

interface Switches extends Editing {
  group: Group;
  defs: readonly PermDef[];
  /** The grant without which the others don't apply. */
  master?: string;
}

export const GrantSwitches = ({ map, onChange, group, defs, master }: Switches) => (
  <div className={styles.switches}>
    {defs.map(({ key, label, description }) => {
      // The master itself can always be changed, or nobody could turn it on again. While it is
      // off, the others lose their handler but still show their stored values.
      const applies = master === undefined || key === master || permOn(map, group, master);
      return (
        <KsSwitchTile
          key={key}
          title={label}
          subtitle={description}
          dense
          value={permOn(map, group, key)}
          onChanged={applies ? (on) => onChange((latest) => withFlag(latest, group, key, on)) : undefined}
        />
      );
    })}
  </div>
);
