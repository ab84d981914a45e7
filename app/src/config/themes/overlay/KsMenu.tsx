/*
 * Shows a button that opens a list of actions in a layer anchored to it. The open state lives in
 * the menu; the trigger can only ask to open it, while choosing an item or dismissing the layer
 * closes it. Each item is a native button, so a disabled one cannot be chosen.
 */
import { useId, useState, type ReactNode } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import { tick } from "@/platform/haptics";
import { KsMoreButton } from "../actions/KsMoreButton";
import type { Icon } from "../surfaces/KsIconChip";
import { isolated } from "../isolated";
import { AnchoredLayer } from "./AnchoredLayer";
import styles from "./KsMenu.module.css";
import { moveInList } from "./listKeys";

/**
 * Whether an item is a checkbox depends on `checked` being undefined, not on its being false:
 * false gives a menuitemcheckbox that is off, and without it the item is a plain menuitem.
 */
export interface MenuItem {
  label: string;
  icon?: Icon | undefined;
  onSelect: () => void;
  /** For what destroys something. */
  danger?: boolean;
  disabled?: boolean;
  /** If given, the item can be switched on and off. */
  checked?: boolean;
}

interface Props {
  /** Entries that are false are left out. */
  items: readonly (MenuItem | false | undefined)[];
  /** The button that opens the menu, which takes the given properties; three dots unless given. */
  children?: (trigger: {
    onClick: () => void;
    "aria-haspopup": "menu";
    "aria-expanded": boolean;
  }) => ReactNode;
}

/**
 * KsMoreButton takes its handler as `onPressed`, so it is renamed here while the aria properties
 * pass through.
 */
const dots: NonNullable<Props["children"]> = ({ onClick, ...aria }) => (
  <KsMoreButton {...aria} onPressed={onClick} />
);

export function KsMenu({ items, children = dots }: Props) {
  const anchor = `--menu${useId()}`;
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  // Closing is requested before the action runs, so the menu closes even if the action throws.
  const select = (item: MenuItem) => {
    tick();
    close();
    item.onSelect();
  };

  // An entry that is left out still takes up its place in the array, so the keys of those after it
  // don't shift when it comes or goes.
  return (
    <>
      <span className={styles.anchor} style={{ anchorName: anchor }}>
        {children({ onClick: () => setOpen(true), "aria-haspopup": "menu", "aria-expanded": open })}
      </span>
      <AnchoredLayer anchor={anchor} open={open} onClose={close}>
        <div role="menu" tabIndex={-1} className={styles.menu} onKeyDown={moveInList} data-autofocus>
          {items.map(
            (item, place) =>
              item && (
                <button
                  // oxlint-disable-next-line react/no-array-index-key -- Two entries may be called the same.
                  key={place}
                  type="button"
                  className={styles.item}
                  role={item.checked === undefined ? "menuitem" : "menuitemcheckbox"}
                  aria-checked={item.checked}
                  tabIndex={-1}
                  disabled={item.disabled}
                  data-entry
                  data-danger={item.danger || undefined}
                  onClick={() => select(item)}
                >
                  {item.icon && <item.icon className={styles.icon} aria-hidden />}
                  <span className={styles.label}>{isolated(item.label)}</span>
                  {item.checked && <CheckIcon className={styles.icon} />}
                </button>
              ),
          )}
        </div>
      </AnchoredLayer>
    </>
  );
}
