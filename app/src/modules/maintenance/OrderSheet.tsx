import { KsChipField, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useKeptDraft } from "@/widgets/form/useKeptDraft";
import { sameJson } from "@/utils/sameJson";
import { MaintenanceApi, maintenanceKey } from "./MaintenanceApi";
import { priorities, maintenanceWhy } from "./maintenanceWording";

export const showOrderSheet = () => openLayer((layer) => <OrderSheet layer={layer} />);

const blank = { title: "", priority: "normal", description: "" };

const OrderSheet = ({ layer }: { layer: LayerHandle }) => {
  const { backend } = useServices();
  const [draft, changeDraft] = useKeptDraft<typeof blank>("work order");
  const { title, priority, description } = draft ?? blank;
  const change = (part: Partial<typeof blank>) => changeDraft((now = blank) => ({ ...now, ...part }));
  const onClosed = () => {
    changeDraft(() => undefined);
    layer.onClosed?.();
  };
  return (
    <FormSheet
      layer={{ ...layer, onClosed }}
      unsaved={draft !== undefined && !sameJson(draft, blank)}
      title={S.worNewTitle}
      saveLabel={S.igCreate}
      onSave={() => MaintenanceApi.createOrder(backend, { title, priority, description })}
      failure={maintenanceWhy(S.mtpCreateFailed)}
      reloads={[maintenanceKey]}
      adds={{ title, priority, description }}
    >
      <KsTextField
        label={S.aeTitle}
        problem={title.trim() ? undefined : S.aeNeedName}
        value={title}
        onChange={(title) => change({ title })}
      />
      <KsChipField
        label={S.worPriority}
        options={priorities()}
        value={priority}
        onChange={(priority) => change({ priority })}
      />
      <KsTextField
        label={S.worDesc}
        value={description}
        onChange={(description) => change({ description })}
      />
    </FormSheet>
  );
};
