import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import { Ks, KsButton, KsFilterChips, KsIconButton, KsNote, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { promptText } from "@/widgets/form/promptText";
import styles from "./environment.module.css";
import type { Location } from "./Location";
import type { ZoneMap } from "./zones";

interface Props {
  layer: LayerHandle;
  zones: ZoneMap;
  locations: readonly Location[];
  onSave: (zones: ZoneMap) => Promise<unknown>;
}

export function ZoneManagerSheet({ layer, zones, locations, onSave }: Props) {
  const [copy, setCopy] = useState(zones);
  const options = locations.map(({ id, name }) => ({ value: id, label: name }));
  const add = async () => {
    const field = { placeholder: S.evZoneHint };
    const name = await promptText({ title: S.evNewZone, label: S.wtName, confirmLabel: S.evAdd, field });
    if (name) setCopy((now) => (now.has(name) ? now : new Map(now).set(name, [])));
  };
  return (
    <FormSheet
      layer={layer}
      title={S.evZones}
      subtitle={S.evZonesBody}
      closes
      onSave={() => onSave(copy)}
      failure={() => S.evZonesNotSaved}
    >
      {copy.size === 0 && <KsNote text={S.evNoZones} />}
      {[...copy].map(([name, ids]) => (
        <div key={name}>
          <div className={styles.head}>
            <h3>
              <bdi>{name}</bdi>
            </h3>
            <KsIconButton
              icon={DeleteIcon}
              label={S.evDeleteZone}
              size={20}
              style={{ color: Ks.ink(Ks.palette.danger) }}
              onClick={() => setCopy(new Map([...copy].filter(([other]) => other !== name)))}
            />
          </div>
          <KsFilterChips
            wrap
            label={name}
            options={options}
            value={ids}
            onChange={(chosen) => setCopy(new Map(copy).set(name, chosen))}
          />
        </div>
      ))}
      <KsButton look="outlined" icon={AddIcon} onClick={() => void add()}>
        {S.evAddZone}
      </KsButton>
    </FormSheet>
  );
}
