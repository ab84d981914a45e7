import { useState } from "react";
import { KsChipField, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { whyByStatus } from "@/utils/services/brand/whyByStatus";
import { FormSheet } from "@/widgets/form/FormSheet";
import { MaintenanceApi, maintenanceKey } from "./MaintenanceApi";
import { priorities } from "./maintenanceWording";

export const showOrderSheet = () => openLayer((layer) => <OrderSheet layer={layer} />);

const OrderSheet = ({ layer }: { layer: LayerHandle }) => {
  const { backend } = useServices();
  const [title, setTitle] = useState("");
  const [priority, setPriority] = useState("normal");
  const [description, setDescription] = useState("");
  return (
    <FormSheet
      layer={layer}
      title={S.worNewTitle}
      saveLabel={S.igCreate}
      check={() => (title.trim() ? undefined : S.aeNeedName)}
      onSave={() => MaintenanceApi.createOrder(backend, { title, priority, description })}
      failure={whyByStatus(S.mtpCreateFailed, { 403: S.mtpNeedsPerm })}
      reloads={[maintenanceKey]}
    >
      <KsTextField label={S.aeTitle} value={title} onChange={setTitle} />
      <KsChipField label={S.worPriority} options={priorities()} value={priority} onChange={setPriority} />
      <KsTextField label={S.worDesc} value={description} onChange={setDescription} />
    </FormSheet>
  );
};
