/*
 * Opens a sheet with the given kinds and closes it with the one tapped, which the caller receives;
 * ItemSection adds nothing when it gets no kind.
 */
import { KsIconChip, KsPressable, KsSheet, modalOf, openLayer } from "@/config/themes";
import type { ItemKind } from "../kinds/ItemKind";
import styles from "./editor.module.css";

export const pickKind = (title: string, kinds: readonly ItemKind[], color: string) =>
  openLayer<ItemKind>((layer) => (
    <KsSheet {...modalOf(layer)} title={title}>
      <div className={styles.kinds}>
        {kinds.map((kind) => (
          <KsPressable key={kind.code} onTap={() => layer.close(kind)}>
            <KsIconChip icon={kind.icon} color={color} size={36} />
            {kind.label}
          </KsPressable>
        ))}
      </div>
    </KsSheet>
  ));
