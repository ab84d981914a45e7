import { useState } from "react";
import OrderIcon from "~icons/material-symbols/assignment-outline-rounded";
import { KsChipField, KsDateField, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { useNow } from "@/utils/useNow";
import { FormSheet } from "@/widgets/form/FormSheet";
import { AlarmApi, alarmKeys } from "../AlarmApi";
import type { AlarmRow } from "../AlarmRow";
import { alarmDate, alarmWhy } from "../alarmWording";
import { dueOn, priorities, priorityFor } from "./workOrderWording";

export const showWorkOrderSheet = (alarm: AlarmRow) =>
  openLayer((layer) => <WorkOrderSheet layer={layer} alarm={alarm} />);

const WorkOrderSheet = ({ layer, alarm }: { layer: LayerHandle; alarm: AlarmRow }) => {
  const { backend } = useServices();
  const now = useNow();
  const [title, setTitle] = useState(S.alWorkOrderOn(alarm.type, alarm.deviceName).slice(0, 200));
  const [priority, setPriority] = useState(priorityFor(alarm.severity));
  const [dueAt, setDueAt] = useState<Date>();
  return (
    <FormSheet
      layer={layer}
      title={S.alRaiseWo}
      subtitle={S.alRaiseWoBody}
      canSave={title.trim() !== ""}
      saveLabel={S.alRaiseWoBtn}
      saveIcon={OrderIcon}
      onSave={() => AlarmApi.raiseWorkOrder(backend, alarm.id, { title, priority, dueAt })}
      done={S.alWoRaised}
      failure={(error) => alarmWhy(error, S.alNotDone)}
      reloads={[alarmKeys.all]}
      adds={{ title, priority, dueAt }}
    >
      <KsTextField label={S.alWhatNeedsDoing} maxLength={200} value={title} onChange={setTitle} />
      <KsChipField label={S.alHowUrgent} options={priorities()} value={priority} onChange={setPriority} />
      <KsDateField
        label={S.alDueOptional}
        helper={dueAt && S.alDue(alarmDate(dueAt))}
        min={now}
        max={dayOf(now, 365)}
        value={dueAt}
        onChange={(day) => setDueAt(dueOn(day))}
        onClear={() => setDueAt(undefined)}
      />
    </FormSheet>
  );
};
