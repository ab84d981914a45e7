import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import { KsChoiceChips, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { actionKinds, type ShownAction } from "../action";
import { kindIcons, kindLabel } from "./actionLook";
import { actionOf, freshDraft, type Draft } from "./draft";
import { DraftFields } from "./DraftFields";

export const askForAction = () =>
  openLayer<ShownAction | undefined>((layer) => <AddActionSheet layer={layer} />);

const AddActionSheet = ({ layer }: { layer: LayerHandle<ShownAction | undefined> }) => {
  const [draft, setDraft] = useState(freshDraft);
  const set = (part: Partial<Draft>) => setDraft((held) => ({ ...held, ...part }));
  const action = actionOf(draft);
  return (
    <FormSheet
      layer={layer}
      title={S.aeAddAction}
      saveLabel={S.evAdd}
      saveIcon={AddIcon}
      canSave={action !== undefined}
      onSave={() => action}
    >
      <KsChoiceChips
        wrap
        label={S.aeAddAction}
        options={actionKinds.map((kind) => ({ value: kind, label: kindLabel(kind), icon: kindIcons[kind] }))}
        value={draft.kind}
        onChange={(kind) => set({ kind })}
      />
      <DraftFields draft={draft} set={set} />
    </FormSheet>
  );
};
