/*
 * Asks for a bigger plan through a form in a sheet. The form holds an optional plan and a note,
 * sends them through BillingApi, and words the answer by whether the request was delivered or only
 * recorded.
 */
import { KsSelect, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import { BillingApi, type UpgradeChoice } from "./BillingApi";
import { upgradeWhy } from "./billingWording";

interface Props {
  layer: LayerHandle<{ delivered: boolean }>;
  choices: readonly UpgradeChoice[];
}

export const showUpgradeSheet = (choices: Props["choices"]) =>
  openLayer<{ delivered: boolean }>((layer) => <UpgradeSheet layer={layer} choices={choices} />);

/**
 * No plan is chosen at the start, and a request may be sent without one.
 */
const blank: { planId?: string; note: string } = { note: "" };

const UpgradeSheet = ({ layer, choices }: Props) => {
  const form = useForm({
    about: ["billing", "upgrade"],
    blank,
    // A note of nothing but spaces is trimmed to an empty string, which `requestUpgrade` leaves
    // out of the body.
    save: ({ planId, note }, { backend }) => BillingApi.requestUpgrade(backend, planId, note.trim()),
    done: (answer) => {
      // The answer can also be plain `true`, which says nothing about delivery, so it is worded as
      // only recorded.
      const isDelivered = answer !== true && answer.delivered;
      return `${S.bilReqSent}. ${isDelivered ? S.bilReqSentBody : S.bilReqRecorded}`;
    },
    failed: upgradeWhy,
  });
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.bilReqTitle}
      subtitle={S.bilReqBody}
      saveLabel={S.bilReqSend}
    >
      {choices.length > 0 && (
        <KsSelect<string>
          label={S.bilReqPlan}
          placeholder={S.bilReqChoosePlaceholder}
          options={choices.map(({ id, name }) => ({ value: id, label: name }))}
          {...form.field("planId")}
        />
      )}
      <KsTextField
        multiline
        counter
        maxLength={1000}
        label={S.bilReqNote}
        placeholder={S.bilReqNotePlaceholder}
        {...form.field("note")}
      />
    </FormSheet>
  );
};
