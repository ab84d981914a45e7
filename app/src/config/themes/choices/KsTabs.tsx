import type { KeyboardEvent } from "react";
import { tick } from "@/platform/haptics";
import { numberText } from "@/utils/format";
import type { OneOf } from "./Choice";
import styles from "./KsTabs.module.css";
import scrolling from "./sideways.module.css";
import { useChosenInView } from "./useChosenInView";

/** The views of one page. In the page, or as the `bottom` of a bar or header, where they turn white. */
export const KsTabs = <Value extends string | number>({ label, options, value, onChange }: OneOf<Value>) => {
  const row = useChosenInView<HTMLDivElement>(value);
  const stop = options.find((option) => option.value === value) ?? options[0];
  return (
    <div ref={row} role="tablist" aria-label={label} className={`${styles.tabs} ${scrolling.sideways}`}>
      {options.map((option) => {
        const { icon: Icon, count } = option;
        const selected = option.value === value;
        return (
          <button
            key={option.value}
            type="button"
            role="tab"
            className={styles.tab}
            aria-selected={selected}
            data-selected={selected || undefined}
            tabIndex={option === stop ? 0 : -1}
            disabled={option.disabled}
            onKeyDown={moveByKey}
            onClick={() => {
              if (selected) return;
              tick();
              onChange(option.value);
            }}
          >
            <span className={styles.label}>
              {Icon && <Icon className={styles.icon} />}
              <bdi>{option.label}</bdi>
              {count !== undefined && <span className={styles.count}> {numberText(count)}</span>}
            </span>
          </button>
        );
      })}
    </div>
  );
};

const moveByKey = (event: KeyboardEvent<HTMLButtonElement>) => {
  const tab = event.currentTarget;
  const tabs = [...tab.parentElement!.querySelectorAll<HTMLButtonElement>(":enabled")];
  const at = tabs.indexOf(tab);
  const right = tab.matches(":dir(rtl)") ? -1 : 1;
  const to = { ArrowRight: at + right, ArrowLeft: at - right, Home: 0, End: -1 }[event.key];
  if (to === undefined) return;
  event.preventDefault();
  const next = tabs.at(to % tabs.length);
  next?.focus();
  next?.click();
};
