import { useState } from "react";
import { KsSelect, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { BillingApi, type UpgradeChoice } from "./BillingApi";
import { upgradeWhy } from "./billingWording";

interface Props {
  layer: LayerHandle<{ delivered: boolean }>;
  choices: readonly UpgradeChoice[];
}

export const showUpgradeSheet = (choices: Props["choices"]) =>
  openLayer<{ delivered: boolean }>((layer) => <UpgradeSheet layer={layer} choices={choices} />);

const UpgradeSheet = ({ layer, choices }: Props) => {
  const { backend } = useServices();
  const [planId, setPlanId] = useState<string>();
  const [note, setNote] = useState("");
  return (
    <FormSheet
      layer={layer}
      title={S.bilReqTitle}
      subtitle={S.bilReqBody}
      saveLabel={S.bilReqSend}
      onSave={() => BillingApi.requestUpgrade(backend, planId, note.trim())}
      done={({ delivered }) => `${S.bilReqSent}. ${delivered ? S.bilReqSentBody : S.bilReqRecorded}`}
      failure={upgradeWhy}
    >
      {choices.length > 0 && (
        <KsSelect<string>
          label={S.bilReqPlan}
          placeholder={S.bilReqChoosePlaceholder}
          options={choices.map(({ id, name }) => ({ value: id, label: name }))}
          value={planId}
          onChange={setPlanId}
        />
      )}
      <KsTextField
        multiline
        counter
        maxLength={1000}
        label={S.bilReqNote}
        placeholder={S.bilReqNotePlaceholder}
        value={note}
        onChange={setNote}
      />
    </FormSheet>
  );
};
