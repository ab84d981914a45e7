/*
 * Lets people add and delete zones and choose the locations of each. All edits go to the form from
 * `useZonesForm`, which holds the zones as a plain record of ids by name; nothing here writes to
 * the server itself. Saving goes through `apply`, so the page behind the sheet shows the new zones
 * while they are being stored. The name is a zone's only identity: it serves as the record's key
 * and as the React key.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import { Ks, KsButton, KsFilterChips, KsIconButton, KsLine, KsNote, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { isLive } from "@/utils/known";
import { FormSheet } from "@/widgets/form/FormSheet";
import { promptText } from "@/widgets/form/promptText";
import { Loaded } from "@/widgets/page/Loaded";
import { DevicesField } from "@/widgets/pick/DeviceField";
import styles from "./environment.module.css";
import type { Location } from "./Location";
import { useZonesForm, type Apply } from "./useEnvSettings";

interface Props {
  layer: LayerHandle;
  locations: readonly Location[];
  apply: Apply;
}

/** If there are more, people search by name. */
const few = 60;

interface MembersProps {
  name: string;
  locations: readonly Location[];
  /**
   * May hold ids that no entry of `locations` has, because stored zones keep devices that aren't
   * loaded.
   */
  value: readonly string[];
  onChange: (ids: string[]) => void;
}

/**
 * Both pickers take the same `value` and `onChange`, so these are passed on together as `choice`.
 * 60 locations still appear as chips; from 61 on there is the field, whose devices also need
 * `active`.
 */
const Members = ({ name, locations, ...choice }: MembersProps) =>
  locations.length > few ? (
    <DevicesField
      {...choice}
      title={name}
      devices={locations.map((one) => ({ ...one, active: isLive(one) }))}
    />
  ) : (
    <KsFilterChips
      {...choice}
      wrap
      label={name}
      options={locations.map(({ id, name: label }) => ({ value: id, label }))}
    />
  );

export function ZoneManagerSheet({ layer, locations, apply }: Props) {
  const form = useZonesForm(apply);
  const add = async () => {
    const field = { placeholder: S.evZoneHint };
    const name = await promptText({ title: S.evNewZone, label: S.wtName, confirmLabel: S.evAdd, field });
    // A name that is already taken returns the record unchanged: adding "Hall" again must not
    // empty the Hall that has devices. A missing or empty name adds nothing. The check runs on the
    // form's state at the time of the change, not on what was shown when the prompt opened.
    if (name) form.change((now) => (Object.hasOwn(now, name) ? now : { ...now, [name]: [] }));
  };
  return (
    <FormSheet layer={layer} form={form} title={S.evZones} subtitle={S.evZonesBody} closes>
      <Loaded small load={form.load}>
        {(zones) => (
          <>
            {Object.keys(zones).length === 0 && <KsNote text={S.evNoZones} />}
            {Object.entries(zones).map(([name, ids]) => (
              <div key={name}>
                <KsLine className={styles.head}>
                  <h3>
                    <bdi>{name}</bdi>
                  </h3>
                  <KsIconButton
                    icon={DeleteIcon}
                    label={S.evDeleteZone}
                    size={20}
                    style={{ color: Ks.ink(Ks.palette.danger) }}
                    onClick={() =>
                      form.change((now) =>
                        Object.fromEntries(Object.entries(now).filter(([other]) => other !== name)),
                      )
                    }
                  />
                </KsLine>
                <Members
                  name={name}
                  locations={locations}
                  value={ids}
                  onChange={(chosen) => form.change({ [name]: chosen })}
                />
              </div>
            ))}
            <KsButton look="outlined" icon={AddIcon} onClick={() => void add()}>
              {S.evAddZone}
            </KsButton>
          </>
        )}
      </Loaded>
    </FormSheet>
  );
}
