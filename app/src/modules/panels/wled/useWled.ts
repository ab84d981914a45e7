import type { JsonObject } from "@kestrin/client";
import { useQueryClient } from "@tanstack/react-query";
import { useRef } from "react";
import { ksConfirm } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { promptText } from "@/widgets/form/promptText";
import { hubKeys, type HubPanel } from "../home/useHub";
import { panelFailText, panelToasts } from "../rpc/panelFailure";
import { panelKeys } from "../rpc/panelKeys";
import { usePanelCall } from "../rpc/usePanelCall";
import { freePreset, wledFullFrom, type WledFull, type WledPreset } from "./WledFull";

export const presetName = ({ id, name }: WledPreset) => name || S.wlPresetN(id);

export type WledCommands = NonNullable<ReturnType<typeof useWled>["commands"]>;

/** One light of a hub. Whoever may not control devices gets no `commands`. */
export const useWled = (panel: HubPanel, id: string) => {
  const call = usePanelCall(panel.id);
  const queries = useQueryClient();
  const key = panelKeys.of(panel.id, "wled", id);
  // Commands repeat parts of what was read, such as the white level: an earlier visit's would undo later changes.
  const readLight = async () => wledFullFrom(await call("wled.get", { id }));
  const light = useLoad({ key, forget: true, load: readLight });

  // Only a repeat of the newest command is a second tap. On, off and on again are three commands.
  const newest = useRef({ json: "", count: 0 });
  const turnOf = (state: JsonObject) => {
    const json = JSON.stringify(state);
    if (json !== newest.current.json) newest.current = { json, count: newest.current.count + 1 };
    return String(newest.current.count);
  };
  const setting = useAction<{ state: JsonObject; shown: Partial<WledFull> }>({
    idOf: ({ state }) => turnOf(state),
    atOnce: ({ shown }) => light.showAtOnce((read) => ({ ...read, ...shown })),
    run: ({ state }) => call("wled.set", { id, state }),
    ...panelToasts,
  });
  const deleting = useAction<WledPreset>({
    idOf: (preset) => String(preset.id),
    confirm: (preset) =>
      ksConfirm({
        title: S.wlDeletePreset(presetName(preset)),
        message: "",
        confirmLabel: S.delete,
        cancelLabel: S.pcCancel,
        danger: true,
      }),
    run: (preset) => call("wled.deletePreset", { id, preset: preset.id }),
    ...panelToasts,
    reloads: [key],
    busyUntilReloaded: key,
  });

  const commands = {
    /** Ends when the light has been read again. Until then `shown` stands for the change. */
    async set(state: JsonObject, shown: Partial<WledFull> = {}) {
      if (!(await setting.run({ state, shown }))) return;
      await light.reload();
      void queries.invalidateQueries({ queryKey: hubKeys.live(panel.id) });
    },
    deletePreset: deleting.run,
    savePreset: () =>
      promptText({
        title: S.wlSaveAs,
        label: S.avColName,
        confirmLabel: S.wlSavePreset,
        field: { maxLength: 32, placeholder: S.wlPresetPlaceholder },
        failure: panelFailText,
        async onSave(name) {
          // Somebody may have saved one meanwhile, which this would replace.
          const preset = freePreset(await readLight());
          if (preset === undefined) throw new Error("The light has no room for another preset");
          await call("wled.savePreset", { id, preset, name });
          // Until the list has it, the next preset would take the same number.
          light.showAtOnce((read) => withPreset(read, { id: preset, name })).keep();
          void light.reload();
        },
      }),
  };
  return { light, commands: panel.mayControl ? commands : undefined };
};

const withPreset = (light: WledFull, preset: WledPreset): WledFull => ({
  ...light,
  presets: [...light.presets.filter(({ id }) => id !== preset.id), preset].toSorted((a, b) => a.id - b.id),
});
