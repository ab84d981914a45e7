/*
 * The row under the head of a log where a text is typed and levels are turned on and off. It keeps
 * no state: each change hands a whole new filter to `onChange`, and the row shows what comes back
 * through its props.
 */
import type { CSSProperties } from "react";
import SearchIcon from "~icons/material-symbols/search-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { logLevelColors, type LogLevel } from "../../math/bands";
import styles from "./AppLogTile.module.css";
import { levelLabel, logLevels, type LogFilter } from "./logWording";

/**
 * Being defined outside the component, this ref stays the same function, so React runs it when the
 * field appears and not on every render. An inline one would pull the focus back to the field
 * after each click on a level.
 */
const focus = (field: HTMLInputElement | null) => field?.focus();

export const LogFilterRow = (props: { filter: LogFilter; onChange: (filter: LogFilter) => void }) => {
  const { filter, onChange } = props;
  const { levels } = filter;
  // Flips one level and keeps the rest, in the order of `logLevels`: with "error" and "info" on,
  // turning "warn" gives "error", "warn", "info". All may be off, which leaves just the lines
  // without a level.
  const turn = (level: LogLevel) =>
    onChange({ ...filter, levels: logLevels.filter((one) => levels.includes(one) !== (one === level)) });
  return (
    <div className={styles.filter}>
      <label className={styles.search}>
        <SearchIcon />
        <input
          ref={focus}
          type="search"
          aria-label={S.avFilterLines}
          placeholder={S.avFilterPlaceholder}
          autoCapitalize="off"
          value={filter.query}
          onChange={({ target }) => onChange({ ...filter, query: target.value })}
        />
      </label>
      <div className={styles.levels}>
        {logLevels.map((level) => (
          <button
            key={level}
            type="button"
            aria-pressed={levels.includes(level)}
            style={
              { "--level": logLevelColors[level], "--ink": Ks.ink(logLevelColors[level]) } as CSSProperties
            }
            onClick={() => turn(level)}
          >
            <span>{levelLabel(level)}</span>
          </button>
        ))}
      </div>
    </div>
  );
};
