/*
 * Builds the sheet on which someone puts together one new automation action, and hands the result
 * back through the layer it was opened on. The form holds a Draft with the settings of all kinds.
 * The chips change its kind, DraftFields edits the rest, and actionOf turns it into a ShownAction
 * for both the save button and the save itself.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import { KsChoiceChips, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { useChannelCount } from "@/modules/device/useChannelCount";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import { actionKinds, type ShownAction } from "../action";
import { kindIcons, kindLabel } from "./actionLook";
import { actionOf, freshDraft, type Draft } from "./draft";
import { DraftFields } from "./DraftFields";

export const askForAction = () =>
  openLayer<ShownAction | undefined>((layer) => <AddActionSheet layer={layer} />);

const AddActionSheet = ({ layer }: { layer: LayerHandle<ShownAction | undefined> }) => {
  // The second type argument is what a save yields. It matches the layer's type, undefined
  // included, because actionOf can return undefined.
  const form = useForm<Draft, ShownAction | undefined>({
    about: ["automation", "new action"],
    blank: freshDraft,
    save: async (draft) => actionOf(draft),
  });
  const { draft, change } = form;
  const { kind, device, index } = draft;
  const isCounted = kind === "output" || kind === "flag" || kind === "dac";
  // A hook has to run on each render, so kinds without numbered channels ask about "output". The
  // save check below ignores that answer for them.
  const { count } = useChannelCount({ deviceId: device?.id, kind: isCounted ? kind : "output" });
  // A counted kind also needs an index that exists: with 4 channels, index 5 cannot be saved, and
  // with a count of 0 not even the initial 1 can. The tiles get at most 8 channels.
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.aeAddAction}
      saveLabel={S.evAdd}
      icon={AddIcon}
      canSave={actionOf(draft) !== undefined && (!isCounted || index <= count)}
    >
      <KsChoiceChips
        wrap
        label={S.aeAddAction}
        options={actionKinds.map((kind) => ({ value: kind, label: kindLabel(kind), icon: kindIcons[kind] }))}
        {...form.field("kind")}
      />
      <DraftFields draft={draft} set={change} count={Math.min(count, 8)} />
    </FormSheet>
  );
};
