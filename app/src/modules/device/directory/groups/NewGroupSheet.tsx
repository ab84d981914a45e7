import { useState } from "react";
import { KsSegmented, KsTextField, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { FormSheet } from "@/widgets/form/FormSheet";
import { DevicesField } from "@/widgets/pick/DeviceField";
import type { Group } from "./Group";
import { GroupApi, type Family } from "./GroupApi";
import { groupKinds, wordsOf } from "./groupWording";

interface Props {
  layer: LayerHandle<string>;
  family: Family;
  /** Those that it starts with. */
  deviceIds: readonly string[];
  /** Gives the id of the new one. */
  onSave: (draft: Omit<Group, "id">) => Promise<string>;
}

export const NewGroupSheet = ({ layer, family, onSave, ...start }: Props) => {
  const words = wordsOf(family);
  const [name, setName] = useState("");
  const [kind, setKind] = useState("switch");
  const [deviceIds, setDeviceIds] = useState(start.deviceIds);
  return (
    <FormSheet
      layer={layer}
      title={words.create}
      saveLabel={S.dvSave}
      failure={words.notCreated}
      onSave={() => onSave({ name: name.trim(), kind, deviceIds })}
      reloads={[GroupApi.key(family)]}
      adds={{ name, kind }}
      answerFor={({ id }) => read.text(id)}
    >
      <KsTextField
        label={words.name}
        problem={name.trim() ? undefined : S.dvwNameRequired}
        value={name}
        onChange={setName}
        maxLength={60}
        autoComplete="off"
      />
      {family === "groups" && (
        <KsSegmented label={S.dvGroupTypeTitle} options={groupKinds()} value={kind} onChange={setKind} />
      )}
      <DevicesField label={S.dvDevices} value={deviceIds} onChange={setDeviceIds} />
    </FormSheet>
  );
};
