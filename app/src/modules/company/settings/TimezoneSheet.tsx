/*
 * Lets the user search for a time zone and pick it. The search text is the only state: findZones
 * works out the rows from it at each render, and a tap closes the layer with the choice. The row
 * for own time shows only while the search is empty.
 */
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import { KsIconChip, KsSearchField, KsSheet, modalOf, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { ChoiceRow } from "@/widgets/pick/ChoiceRow";
import styles from "@/widgets/pick/pick.module.css";
import { findZones } from "./timeZones";

/** Closes with the id of a zone. The empty text, here and in `current`, is each person's own time. */
export const TimezoneSheet = ({ layer, current }: { layer: LayerHandle<string>; current: string }) => {
  const [search, setSearch] = useState("");
  // If nothing matches and the search holds a slash, as in "Area/City", the typed text is offered
  // and returned as it stands. Underscores turn into spaces only in the shown name, and the
  // returned id keeps them.
  const zones = findZones(search, current);
  return (
    <KsSheet
      {...modalOf(layer)}
      tall
      title={S.cgTimeZone}
      top={<KsSearchField instant placeholder={S.cgSearchZone} onSearch={setSearch} />}
    >
      <div className={styles.list}>
        {!search && <ChoiceRow name={S.cgOwnTime} chosen={!current} onTap={() => layer.close("")} />}
        {zones.map((zone) => (
          <ChoiceRow
            key={zone}
            name={zone.replaceAll("_", " ")}
            search={search}
            chosen={zone === current}
            onTap={() => layer.close(zone)}
          />
        ))}
        {zones.length === 0 && search.includes("/") && (
          <ChoiceRow
            name={S.cgUseZone(search)}
            leading={<KsIconChip icon={AddIcon} size={36} />}
            onTap={() => layer.close(search)}
          />
        )}
      </div>
    </KsSheet>
  );
};
