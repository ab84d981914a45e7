import SearchIcon from "~icons/material-symbols/search-rounded";
import { KsFilterChips } from "@/config/themes";
import { S } from "@/generated/S";
import { logLevelColors } from "../../math/bands";
import styles from "./AppLogTile.module.css";
import { levelLabel, logLevels, type LogFilter } from "./logWording";

const focus = (field: HTMLInputElement | null) => field?.focus();

export const LogFilterRow = (props: { filter: LogFilter; onChange: (filter: LogFilter) => void }) => {
  const { filter, onChange } = props;
  return (
    <div className={styles.filter}>
      <label className={styles.search}>
        <SearchIcon aria-hidden />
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
      <KsFilterChips
        label={S.avFilterLines}
        options={logLevels.map((value) => ({
          value,
          label: levelLabel(value),
          color: logLevelColors[value],
        }))}
        value={filter.levels}
        onChange={(levels) => onChange({ ...filter, levels })}
      />
    </div>
  );
};
