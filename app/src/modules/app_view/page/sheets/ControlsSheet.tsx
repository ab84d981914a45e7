import { Fragment } from "react";
import { KsSectionHeader, KsSheet } from "@/config/themes";
import { S } from "@/generated/S";
import type { AppWidget } from "../../design/AppWidget";
import type { AppZone } from "../../design/AppZone";
import { groupOf, isControlTile } from "../../kinds/kindGroups";
import { readingOrder } from "../../layout/drawing";
import { TileBox } from "../../tiles/TileBox";
import type { TileSetting } from "../../tiles/TileProps";
import styles from "./ControlsSheet.module.css";

interface Props extends Omit<TileSetting, "nav"> {
  open: boolean;
  onClose: () => void;
  zones: readonly AppZone[];
}

/** Two switches or buttons share a line; sliders and fields have a line of their own. */
const boxOf = ({ type }: AppWidget) => {
  const group = groupOf(type);
  if (group === "moreControl") return { height: 200, gridColumn: "span 2" };
  return { height: 128, gridColumn: group === "levelControl" ? "span 2" : undefined };
};

/** Everything that can be switched or set on the dashboard, zone by zone, without the tiles in between. */
export const ControlsSheet = ({ open, onClose, zones, ...setting }: Props) => (
  <KsSheet open={open} onClose={onClose} title={S.dcpControls}>
    <div className={styles.controls}>
      {zones.map(({ id, name, widgets }) => {
        const controls = readingOrder(widgets.filter(isControlTile));
        return (
          <Fragment key={id}>
            {zones.length > 1 && controls.length > 0 && name && (
              <div className={styles.zone}>
                <KsSectionHeader title={name} />
              </div>
            )}
            {controls.map((widget) => (
              <TileBox key={widget.id} widget={widget} {...setting} style={boxOf(widget)} />
            ))}
          </Fragment>
        );
      })}
    </div>
  </KsSheet>
);
