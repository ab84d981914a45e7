/*
 * Shows the visible tiles as a list to reorder, widen or remove, with a button that opens the
 * sheet for adding more. Edits go straight to the layout that comes with the panel, which hands
 * back the new order and widths for the next render. The only state kept here is the sheet's, so
 * no edit is lost when the list goes away.
 */
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import WideIcon from "~icons/material-symbols/crop-16-9-outline-rounded";
import SmallIcon from "~icons/material-symbols/crop-square-outline-rounded";
import RemoveIcon from "~icons/material-symbols/do-not-disturb-on-outline-rounded";
import { KsIconButton, KsIconChip, KsPressable } from "@/config/themes";
import { S } from "@/generated/S";
import { useBackKey } from "@/utils/useBackKey";
import { ReorderList } from "@/widgets/reorder/ReorderList";
import { AddWidgetSheet } from "./AddWidgetSheet";
import type { Entry } from "./catalogue";
import { reordered } from "./layout";
import type { Arrangement } from "./useLayout";
import type { WallPanel } from "./useWallPanel";
import styles from "./WallHomePanel.module.css";

const keyOf = ({ key }: Entry) => key;

export const EditList = ({ panel }: { panel: WallPanel }) => {
  // The visible entries can be fewer than the keys in layout.order, so a move goes through
  // reordered, which shifts one key within the whole order. Storing just the visible list would
  // lose the keys whose records aren't loaded.
  const { visible, layout } = panel;
  useBackKey(() => void layout.setEditing(false));
  // Closing is a stage of its own: the sheet stays mounted with open set to false until onClosed,
  // and is removed after that.
  const [sheet, setSheet] = useState<"open" | "closing">();
  return (
    <div className={styles.edit}>
      <ReorderList
        items={visible}
        keyOf={keyOf}
        nameOf={({ title }) => title}
        onOrder={(after) => layout.setOrder(reordered(layout.order, visible.map(keyOf), after.map(keyOf)))}
      >
        {(entry) => <EditRow entry={entry} layout={layout} />}
      </ReorderList>
      <KsPressable className={styles.add} onTap={() => setSheet("open")}>
        <AddIcon />
        {S.whAddWidgets}
      </KsPressable>
      {sheet && (
        <AddWidgetSheet
          open={sheet === "open"}
          onClose={() => setSheet("closing")}
          onClosed={() => setSheet(undefined)}
          panel={panel}
        />
      )}
    </div>
  );
};

/**
 * Removing takes the key out of the order only. The wide list keeps it, so a wide tile that is
 * added again comes back wide.
 */
const EditRow = ({ entry: { key, title, icon }, layout }: { entry: Entry; layout: Arrangement }) => {
  const isWide = layout.wide.includes(key);
  return (
    <div className={styles.row}>
      <KsIconChip icon={icon} size={36} />
      <p>
        <bdi>{title}</bdi>
      </p>
      <KsIconButton
        icon={isWide ? SmallIcon : WideIcon}
        label={`${title}: ${isWide ? S.whMakeSmall : S.whMakeWide}`}
        style={{ color: isWide ? "var(--ks-primary)" : "var(--ks-text-lo)" }}
        onClick={() => layout.setWide(key, !isWide)}
      />
      <KsIconButton
        icon={RemoveIcon}
        label={`${title}: ${S.whRemove}`}
        style={{ color: "var(--ks-error)" }}
        onClick={() => layout.setShown(key, false)}
      />
    </div>
  );
};
