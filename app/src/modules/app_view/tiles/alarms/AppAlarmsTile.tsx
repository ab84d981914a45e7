/*
 * Shows a list of alarms under a heading with their total number. `useTileAlarms` supplies the
 * load, the total and the shared action. `Loaded` chooses between spinner, failure, the calm
 * message and the list, and the rows get the action if the tile may offer it.
 */
import CalmIcon from "~icons/material-symbols/check-circle-outline-rounded";
import BellIcon from "~icons/material-symbols/notifications-rounded";
import { KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import { idOf } from "@/widgets/idOf";
import { Loaded } from "@/widgets/page/Loaded";
import { AppSurface } from "../frame/AppTile";
import { TileHead, TileSay } from "../frame/TileHead";
import { Scrolling } from "../text/Scrolling";
import type { TileProps } from "../TileProps";
import { AlarmLine, severityColors } from "./AlarmLine";
import styles from "./AppAlarmsTile.module.css";
import { useTileAlarms } from "./useTileAlarms";

export const AppAlarmsTile = ({ widget: { opts, style }, control }: TileProps) => {
  const { load, total, action } = useTileAlarms(opts);
  // Buttons show unless the design sets `actions` to exactly false, and a `control` of "soon" is
  // enough for them. Without the action, a row writes its severity instead.
  const offered = control && opts["actions"] !== false ? action : undefined;
  // A "0" beside a failure would look as if all were well.
  const count = load.error !== undefined && total === 0 ? undefined : total;
  // The count is missing until the first answer, and after a failure with a total of 0. A larger
  // total stays beside an error. It can exceed the number of rows, which are cut to the tile's
  // limit.
  return (
    <AppSurface className={styles.tile}>
      <TileHead title={style.label ?? S.alarms(2)} icon={BellIcon} color={severityColors.CRITICAL}>
        {count !== undefined && <span className={styles.count}>{count}</span>}
      </TileHead>
      <Scrolling className={styles.body}>
        <Loaded
          small
          load={load}
          failedTitle={S.alLoadFailed}
          skeleton={
            <div className={styles.waiting}>
              <KsSpinner size={18} />
            </div>
          }
          empty={<TileSay icon={CalmIcon}>{S.avNoActiveAlarms}</TileSay>}
        >
          {(alarms) => (
            <ul>
              {alarms.map((alarm) => (
                <li key={idOf(alarm)} className={styles.line}>
                  <AlarmLine alarm={alarm} action={offered} />
                </li>
              ))}
            </ul>
          )}
        </Loaded>
      </Scrolling>
    </AppSurface>
  );
};
