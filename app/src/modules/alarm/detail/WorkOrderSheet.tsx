/*
 * Raises a work order for an alarm. The alarm supplies a first title and priority, the user
 * changes them in the form's draft, and saveNew sends the result, with a way to list the alarm's
 * open orders at hand. A successful save reloads the alarm queries.
 */
import OrderIcon from "~icons/material-symbols/assignment-outline-rounded";
import { KsChipField, KsDateField, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { useNow } from "@/utils/useNow";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { AlarmApi, alarmKeys, type NewWorkOrder } from "../AlarmApi";
import type { AlarmRow } from "../AlarmRow";
import { alarmDate, alarmWhy } from "../alarmWording";
import { dueOn, priorities, priorityFor } from "./workOrderWording";

export const showWorkOrderSheet = (alarm: AlarmRow) =>
  openLayer((layer) => <WorkOrderSheet layer={layer} alarm={alarm} />);

const WorkOrderSheet = ({ layer, alarm }: { layer: LayerHandle; alarm: AlarmRow }) => {
  const { backend } = useServices();
  const now = useNow();
  // The title is cut to 200 characters, the same limit as its field has, because a long type and
  // device name could exceed it. The priority starts at urgent for CRITICAL, at high for MAJOR and
  // at normal for everything else.
  const blank: NewWorkOrder = {
    title: S.alWorkOrderOn(alarm.type, alarm.deviceName).slice(0, 200),
    priority: priorityFor(alarm.severity),
    dueAt: undefined,
  };
  const form = useForm({
    about: ["alarm", "work order", alarm.id],
    blank,
    save: saveNew((order) => AlarmApi.raiseWorkOrder(backend, alarm.id, order), {
      // The same job may have been done before.
      list: async () =>
        (await AlarmApi.workOrders(backend, alarm.id)).filter(({ status }) => status === "open"),
    }),
    done: S.alWoRaised,
    failed: (error) => alarmWhy(error, S.alNotDone),
    reloads: [alarmKeys.all],
  });
  // dueAt is in milliseconds, or undefined for no date. A picked day goes through dueOn, which
  // makes it 17:00 on that day, or 23:59:59 if the day is today. Clearing the field sets undefined
  // again, and as canSave looks at the title alone, an order needs no date.
  const { title, dueAt } = form.draft;
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.alRaiseWo}
      subtitle={S.alRaiseWoBody}
      canSave={title.trim() !== ""}
      saveLabel={S.alRaiseWoBtn}
      icon={OrderIcon}
    >
      <KsTextField label={S.alWhatNeedsDoing} maxLength={200} {...form.field("title")} />
      <KsChipField label={S.alHowUrgent} options={priorities()} {...form.field("priority")} />
      <KsDateField
        label={S.alDueOptional}
        helper={dueAt === undefined ? undefined : S.alDue(alarmDate(dueAt))}
        min={now}
        max={dayOf(now, 365)}
        value={dueAt}
        onChange={(day) => form.change({ dueAt: dueOn(day).getTime() })}
        onClear={() => form.change({ dueAt: undefined })}
      />
    </FormSheet>
  );
};
