/*
 * Offers to save the selected vehicles as a group or to show them on the map, and leaves both to
 * its parent.
 */
import GroupIcon from "~icons/material-symbols/group-add-outline-rounded";
import MapIcon from "~icons/material-symbols/map-outline-rounded";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { markPage } from "@/utils/markPage";
import styles from "./SelectionBar.module.css";

interface Props {
  count: number;
  onSave: () => void;
  onMap: () => void;
}

/**
 * Made once, outside the component: React detaches and reattaches a ref callback that changes,
 * which would otherwise happen on each render.
 */
const underSelection = markPage(styles.underSelection!);

export const SelectionBar = ({ count, onSave, onMap }: Props) => (
  <div ref={underSelection} className={styles.bar}>
    <output>{S.hmSelected(count)}</output>
    <KsButton look="outlined" icon={GroupIcon} onClick={onSave}>
      {S.flSaveGroup}
    </KsButton>
    <KsButton icon={MapIcon} onClick={onMap}>
      {S.flMapCount(count)}
    </KsButton>
  </div>
);
