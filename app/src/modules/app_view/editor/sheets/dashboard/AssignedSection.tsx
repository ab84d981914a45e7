/*
 * Limits a dashboard to chosen devices, chosen kinds or both. The outer component loads the
 * devices of the stored scope and turns the stored JSON into two sets. The inner one shows these
 * as chips and rows, and hands back a complete new pair on each change, which is put into the
 * design as JSON under `assigned`. An empty choice means no limit, not an empty dashboard. Only
 * the search text is state of its own.
 */
import { useState } from "react";
import { KsButton, KsFilterChips, KsSearchField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { Loaded } from "@/widgets/page/Loaded";
import { ChoiceRow } from "@/widgets/pick/ChoiceRow";
import { AppAssigned, AppScope } from "../../../design/AppScope";
import { appAssignedOnly, AppDashDevice, appKindsOf } from "../../../devices/AppDashDevice";
import { AppDashDevices } from "../../../devices/AppDashDevices";
import type { AppEditor } from "../../state/AppEditor";
import { Hint, Nothing, Section } from "../parts/SettingsSheet";
import { setInDesign } from "./setInDesign";
import styles from "./AssignedSection.module.css";

/** Narrows the devices of the place to some of them, and to those of some kinds. */
export const AssignedSection = memo(
  ({ editor, from, stored }: { editor: AppEditor; from: unknown; stored: unknown }) => {
    const load = useLoad(AppDashDevices.of(useServices(), AppScope.fromJson(from)));
    return (
      <Section title={S.edDevicesOn}>
        <Loaded
          small
          load={load}
          failedTitle={S.swDevicesFailed}
          skeleton={<Hint>{S.edReadingDevices}</Hint>}
        >
          {(all) => (
            <Assignment
              all={all}
              assigned={AppAssigned.fromJson(stored) ?? nothingAssigned}
              onChange={(assigned) => setInDesign(editor, "assigned", AppAssigned.toJson(assigned))}
            />
          )}
        </Loaded>
      </Section>
    );
  },
);

/**
 * Serves both as the fallback when no choice can be read and as what the Clear button passes on.
 * The one object is shared, so its sets must never be changed in place.
 */
const nothingAssigned: AppAssigned = { devices: new Set(), profiles: new Set() };

/**
 * Limits the rows drawn, not the search: of 450 matches the first 200 appear, and a narrower
 * search reaches the others. The count and the kinds still come from the whole list.
 */
const mostShown = 200;

interface Props {
  all: readonly AppDashDevice[];
  assigned: AppAssigned;
  onChange: (assigned: AppAssigned) => void;
}

const Assignment = ({ all, assigned, onChange }: Props) => {
  const [search, setSearch] = useState("");
  const { devices, profiles } = assigned;
  const isEvery = AppAssigned.isEmpty(assigned);
  const kinds = appKindsOf(all);
  const found = all.filter((device) => AppDashDevice.matches(device, search)).slice(0, mostShown);

  // Takes the device out if `delete` finds it, and adds it otherwise: from a and b, turning b
  // leaves a, and turning c gives a, b and c. It works on a copy, because the set belongs to the
  // parent's value and may be the shared empty one.
  const turn = (id: string) => {
    const turned = new Set(devices);
    if (!turned.delete(id)) turned.add(id);
    onChange({ devices: turned, profiles });
  };

  // A row whose kind is chosen is ticked and can't be tapped, since the kind includes it whatever
  // its own id says. An id picked earlier stays in `devices`, so that row is still ticked after
  // the kind is turned off.
  return (
    <>
      <div className={styles.count}>
        <output>{isEvery ? S.edEveryDevice : S.edDevicesCount(appAssignedOnly(all, assigned).length)}</output>
        {!isEvery && (
          <KsButton look="text" onClick={() => onChange(nothingAssigned)}>
            {S.edClear}
          </KsButton>
        )}
      </div>
      {kinds.length > 0 && (
        <>
          <Hint>{S.edKinds}</Hint>
          <KsFilterChips
            wrap
            label={S.edKinds}
            options={kinds.map(({ name, count }) => ({ value: name, label: `${name} · ${count}` }))}
            value={[...profiles]}
            onChange={(chosen) => onChange({ devices, profiles: new Set(chosen) })}
          />
        </>
      )}
      <Hint>{S.edPickDevices}</Hint>
      <KsSearchField instant placeholder={S.edSearchDevices} onSearch={setSearch} />
      <div className={styles.devices}>
        {found.length === 0 && <Nothing>{S.edNoDevicesMatch}</Nothing>}
        {found.map(({ id, name, profile }) => (
          <ChoiceRow
            key={id}
            many
            name={name}
            detail={profile}
            search={search}
            chosen={devices.has(id) || profiles.has(profile)}
            disabled={profiles.has(profile)}
            onTap={() => turn(id)}
          />
        ))}
      </div>
      <Hint>{S.edDevicesOnHint}</Hint>
    </>
  );
};
