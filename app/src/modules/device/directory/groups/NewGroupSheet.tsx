/*
 * Asks for the name, the kind and the devices of a new room or group and creates it. Saving trims
 * the name, sends the draft, then waits until the cached list has been invalidated, and only then
 * gives the id back. The form goes through `saveNew`, which can also turn a repeated attempt into
 * a change of an entry that is already there.
 */
import { useQueryClient } from "@tanstack/react-query";
import { KsSegmented, KsTextField, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { DevicesField } from "@/widgets/pick/DeviceField";
import { GroupApi, type Family } from "./GroupApi";
import { groupKinds, wordsOf } from "./groupWording";

interface Props {
  layer: LayerHandle<string>;
  family: Family;
  /** Those that it starts with. */
  deviceIds: readonly string[];
}

/** Closes with the id of the new group. */
export const NewGroupSheet = ({ layer, family, deviceIds }: Props) => {
  const { backend } = useServices();
  const queries = useQueryClient();
  const words = wordsOf(family);
  const key = GroupApi.key(family);
  // A room shows no field for the kind, and `GroupApi` leaves it out of a room's body, so "switch"
  // only matters for groups.
  const blank = { name: "", kind: "switch", deviceIds };
  // With `known` it writes the draft over that group instead of creating a second one.
  const save = async (draft: typeof blank, known?: string) => {
    const group = { ...draft, name: draft.name.trim() };
    // An empty id means that the group was created but neither the reply nor the list told its id;
    // callers treat it like none.
    const id = known ?? (await GroupApi.create(backend, family, group)) ?? "";
    if (known) await GroupApi.change(backend, family, id, () => group);
    // The caller looks up the new group in this list.
    await queries.invalidateQueries({ queryKey: key });
    return id;
  };
  // `correct` leads to the same `save`, now with the id of the entry found in the list, so the
  // name is trimmed and the list reloaded there too.
  const form = useForm<typeof blank, string>({
    about: ["new group", family],
    blank,
    save: saveNew((draft) => save(draft), {
      list: () => GroupApi.list(backend, family),
      answerFor: ({ id }) => String(id),
      correct: ({ id }, draft) => save(draft, String(id)),
    }),
    failed: words.notCreated,
    reloads: [key],
  });
  const { draft, field } = form;
  return (
    <FormSheet layer={layer} form={form} title={words.create} saveLabel={S.dvSave}>
      <KsTextField
        label={words.name}
        problem={draft.name.trim() ? undefined : S.dvwNameRequired}
        maxLength={60}
        autoComplete="off"
        {...field("name")}
      />
      {family === "groups" && (
        <KsSegmented label={S.dvGroupTypeTitle} options={groupKinds()} {...field("kind")} />
      )}
      <DevicesField label={S.dvDevices} {...field("deviceIds")} />
    </FormSheet>
  );
};
