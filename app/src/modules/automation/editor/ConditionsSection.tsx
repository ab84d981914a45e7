/*
 * Shows the conditions of an automation as cards to add, edit and remove. The list itself belongs
 * to the editor's form: each action here hands `change` a function that builds the new list from
 * the current one. Entries are found by row number, not by position, because the cards leave out
 * conditions that the editor can't show. Those stay in the list, are counted in a note and are
 * saved with the rest.
 */
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import RemoveIcon from "~icons/material-symbols/close-rounded";
import {
  KsButton,
  KsCard,
  KsFieldRow,
  KsIconButton,
  KsIconChip,
  KsMenu,
  KsNote,
  KsSectionHeader,
  KsTimeField,
} from "@/config/themes";
import { useSomeDevices } from "@/core/data/useSomeDevices";
import { S } from "@/generated/S";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { reveal } from "@/widgets/page/reveal";
import { KeyField } from "@/modules/app_view/editor/sheets/pickers/KeyField";
import { DeviceField } from "@/widgets/pick/DeviceField";
import { kindIcon } from "../kindIcon";
import { asRow, type AutomationForm } from "./AutomationForm";
import { Comparison } from "./Comparison";
import {
  newDeviceState,
  newTimeWindow,
  type DeviceState,
  type EditorCondition,
  type TimeWindow,
} from "./condition";
import styles from "./editor.module.css";
import { useNamedZone } from "./triggers/useNamedZone";
import { UneditableNote } from "./UneditableNote";
import type { Change } from "./useAutomationEditor";

/**
 * Borrowed from the trigger kinds, so a time window looks like a schedule and a device state like
 * a device trigger.
 */
const clock = kindIcon("schedule");
const sensor = kindIcon("device");

export const ConditionsSection = ({
  conditions,
  tz,
  change,
}: Pick<AutomationForm, "conditions" | "tz"> & { change: Change }) => {
  const devices = useSomeDevices();
  // Undefined until the list has loaded or when it is empty; a new device condition then starts
  // without a suggested device.
  const firstDevice = devices.data?.devices[0];
  const zone = useNamedZone(tz);
  // Row of the condition added last in this visit. Its card gets `reveal` as ref; stored
  // conditions don't, as none is the newest at first.
  const [newest, setNewest] = useState<number>();
  // With three conditions of which one is kept, two cards appear and the note below counts 3 - 2 =
  // 1.
  const shown = conditions.filter((condition) => condition.type !== "kept");

  const add = (condition: EditorCondition) => {
    // Made before `change` is called, so that the form and `setNewest` get the same row number.
    const added = asRow(condition);
    change((form) => ({ conditions: [...form.conditions, added] }));
    setNewest(added.row);
  };
  // Lays the changed fields over the one matching row. The others, kept ones included, pass
  // through as the same objects.
  const edit = (row: number, part: object) =>
    change((form) => ({
      conditions: form.conditions.map((one) => (one.row === row ? { ...one, ...part } : one)),
    }));
  // Filters the full list, not `shown`, or removing one card would also drop the kept conditions.
  const remove = (row: number) =>
    change((form) => ({ conditions: form.conditions.filter((one) => one.row !== row) }));

  const menu = (
    <KsMenu
      items={[
        { label: S.aeTimeWindow, icon: clock.icon, onSelect: () => add(newTimeWindow) },
        { label: S.aeDeviceState, icon: sensor.icon, onSelect: () => add(newDeviceState(firstDevice?.id)) },
      ]}
    >
      {(trigger) => (
        <KsButton {...trigger} look="text" icon={AddIcon}>
          {S.aeAddCondition}
        </KsButton>
      )}
    </KsMenu>
  );
  // The heading and the empty note go by the full list: an automation with only kept conditions
  // isn't called empty.
  return (
    <section className={styles.section}>
      <KsSectionHeader
        title={S.aeOnlyIf(conditions.length)}
        trailing={<div className={styles.addMenu}>{menu}</div>}
      />
      {devices.error !== undefined && !devices.data && (
        <LoadFailed small title={S.dvLoadFailed} error={devices.error} onRetry={devices.reload} />
      )}
      {conditions.length === 0 && (
        <KsCard>
          <KsNote text={S.aeNoConditions} />
        </KsCard>
      )}
      {shown.map((condition) => (
        <div key={condition.row} ref={condition.row === newest ? reveal : undefined}>
          <ConditionCard
            condition={condition}
            zone={zone}
            onChange={(part) => edit(condition.row, part)}
            onRemove={() => remove(condition.row)}
          />
        </div>
      ))}
      <UneditableNote count={conditions.length - shown.length} />
    </section>
  );
};

/**
 * One card serves both types, so `onChange` takes a part of either. The zone is the helper text
 * under both times, telling whose hours they are.
 */
interface CardProps {
  condition: TimeWindow | DeviceState;
  zone: string | undefined;
  onChange: (part: Partial<TimeWindow> | Partial<DeviceState>) => void;
  onRemove: () => void;
}

const ConditionCard = ({ condition, zone, onChange, onRemove }: CardProps) => {
  // TypeScript narrows `condition` through this constant, which gives both branches below their
  // own fields.
  const isWindow = condition.type === "timeWindow";
  return (
    <KsCard gap={16}>
      <div className={styles.conditionHead}>
        <KsIconChip {...(isWindow ? clock : sensor)} size={32} />
        <span>{isWindow ? S.aeTimeWindow : S.aeDeviceState}</span>
        <KsIconButton icon={RemoveIcon} size={20} label={S.wtRemove} onClick={onRemove} />
      </div>
      {isWindow ? (
        <KsFieldRow>
          <KsTimeField
            label={S.aeBetween}
            helper={zone}
            value={condition.from}
            onChange={(from) => onChange({ from })}
          />
          <KsTimeField
            label={S.aedAnd}
            helper={zone}
            value={condition.to}
            onChange={(to) => onChange({ to })}
          />
        </KsFieldRow>
      ) : (
        <>
          <DeviceField value={condition.deviceId} onChange={({ id }) => onChange({ deviceId: id })} />
          <Comparison op={condition.op} value={condition.value} onChange={onChange}>
            <KeyField
              label={S.aeReading}
              deviceId={condition.deviceId}
              value={condition.key}
              onChange={(key) => onChange({ key })}
            />
          </Comparison>
        </>
      )}
    </KsCard>
  );
};
