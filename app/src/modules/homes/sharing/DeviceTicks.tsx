/*
 * Lets the user search the devices and tick some of them, for a form that owns the selection. Only
 * the search text is kept here: a tick goes out through `onChange` and comes back as `chosen`.
 * Once the devices are loaded, `list` filters them and `row` draws each match.
 */
import { useState } from "react";
import { KsCheckbox, KsSearchField } from "@/config/themes";
import { useAllDevices } from "@/core/data/useAllDevices";
import { S } from "@/generated/S";
import { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { toggled } from "@/utils/toggled";
import { EndlessList } from "@/widgets/EndlessList";
import { Loaded } from "@/widgets/page/Loaded";
import styles from "./HomeSheet.module.css";

interface Props {
  /** In the order in which they were chosen. An id that isn't among the user's devices is kept. */
  chosen: readonly string[];
  /**
   * Gets the whole new selection, not only the id that was ticked.
   */
  onChange: (ids: readonly string[]) => void;
}

export const DeviceTicks = ({ chosen, onChange }: Props) => {
  const devices = useAllDevices();
  const [search, setSearch] = useState("");

  const row = ({ id, name }: DeviceLite) => (
    <KsCheckbox label={name} checked={chosen.includes(id)} onChange={() => onChange(toggled(chosen, id))} />
  );
  const list = (all: readonly DeviceLite[]) => {
    const found = all.filter((device) => DeviceLite.matches(device, search));
    return found.length === 0 ? (
      <p className={styles.aside}>{search ? S.moreNoMatch(search) : S.noResultsFound}</p>
    ) : (
      <EndlessList items={found} gap={0} ahead={240} rowHeight={44}>
        {row}
      </EndlessList>
    );
  };
  // The count is taken from `chosen`, so it includes ids that the search hides: with 3 chosen and
  // 1 match it still says 3.
  return (
    <div>
      <KsSearchField instant placeholder={S.swSearch} onSearch={setSearch} />
      <output className={styles.aside}>{S.hmSelected(chosen.length)}</output>
      <Loaded small load={devices}>
        {list}
      </Loaded>
    </div>
  );
};
