/*
 * Asks for a reason and a length of time, then shelves the alarm. Both live in one form draft: the
 * text field edits the reason, and a duration button writes its minutes there and saves at once. A
 * successful save closes the layer with true; after a failed one it stays open.
 */
import {
  Ks,
  KsButton,
  KsFormProblem,
  KsLine,
  KsSheet,
  KsStack,
  KsTextField,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { formLayer } from "@/widgets/form/formLayer";
import { Resumed } from "@/widgets/page/UnsavedBanner";
import { useForm } from "@/widgets/form/useForm";
import { AlarmApi, alarmKeys } from "../AlarmApi";
import type { AlarmRow } from "../AlarmRow";
import { alarmWhy } from "../alarmWording";
import styles from "./ShelveSheet.module.css";

/**
 * The values are in minutes, so a week is 7 * 24 * 60 = 10080. The labels are functions, so that S
 * is read at each render and not once when the module loads.
 */
const lengths = [
  { minutes: 15, label: () => S.al15m },
  { minutes: 60, label: () => S.al1h },
  { minutes: 4 * 60, label: () => S.al4h },
  { minutes: 24 * 60, label: () => S.al1d },
  { minutes: 7 * 24 * 60, label: () => S.al1w },
];

/**
 * No entry of lengths has 0 minutes, so no button matches the draft before the first tap.
 */
const blank = { reason: "", minutes: 0 };

export const showShelveSheet = (alarm: AlarmRow) =>
  openLayer((layer) => <ShelveSheet layer={layer} alarm={alarm} />);

/** Has no save button: a tap on a duration shelves the alarm. */
const ShelveSheet = ({ layer, alarm: { id, type } }: { layer: LayerHandle; alarm: AlarmRow }) => {
  const form = useForm({
    about: ["alarm", "shelve", id],
    blank,
    save: ({ minutes, reason }, { backend }) => AlarmApi.shelve(backend, id, minutes, reason),
    done: S.alShelvedDone,
    failed: (error) => alarmWhy(error, S.alNotDone, { 409: S.tmAlarmCleared(type) }),
    reloads: [alarmKeys.all],
  });
  const { saving, draft } = form;

  const shelve = async (minutes: number) => {
    // This has to come before the save, which takes the minutes from the draft. The tapped button
    // also finds out by them that it is the busy one.
    form.change({ minutes });
    if (await form.save()) layer.close(true);
  };

  return (
    <KsSheet
      {...formLayer(layer, form, draft.reason.trim() !== "").modal}
      title={S.alShelveTitle}
      subtitle={S.alShelveBody}
    >
      <KsStack gap={16} inert={saving}>
        <Resumed form={form} />
        <KsTextField label={S.alWhy} placeholder={S.alWhyHint} maxLength={300} {...form.field("reason")} />
        <KsLine wrap align="stretch" className={styles.lengths}>
          {lengths.map(({ minutes, label }) => (
            <KsButton
              key={minutes}
              look="tinted"
              color={Ks.palette.teal}
              busy={saving && draft.minutes === minutes}
              onClick={() => void shelve(minutes)}
            >
              {label()}
            </KsButton>
          ))}
        </KsLine>
        <KsFormProblem text={form.problem} />
      </KsStack>
    </KsSheet>
  );
};
