import type { JsonObject } from "@kestrin/client";
import { ksConfirmLoss } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { promptText } from "@/widgets/form/promptText";
import type { HubDevice } from "../home/HubHome";
import { hubKeys, hubThing, type HubPanel } from "../home/useHub";
import { panelFailText, panelToasts } from "../rpc/panelFailure";
import { panelKeys } from "../rpc/panelKeys";
import { usePanelCall } from "../rpc/usePanelCall";
import { freePreset, partOf, wledFullFrom, withState, type WledPreset, type WledState } from "./WledFull";

export const presetName = ({ id, name }: WledPreset) => name || S.wlPresetN(id);

export type WledCommands = NonNullable<ReturnType<typeof useWled>["commands"]>;

/** One light of a hub. Without the right to control devices there are no `commands`. */
export const useWled = (panel: HubPanel, { id, name }: HubDevice) => {
  const call = usePanelCall(panel.id);
  const key = panelKeys.of(panel.id, "wled", id);
  // No cache, and polled like the page below: commands repeat values that were read, such as the white level, and old
  // ones would undo later changes.
  const readLight = async () => read.object(await call("wled.get", { id }));
  const light = useLoad({ key, forget: true, load: readLight, every: 4000 });

  const setting = useAction<WledState>({
    ...panelToasts,
    command: (state) => ({
      to: hubThing(panel, id, partOf(state)),
      stops: state["on"] === false,
      name,
    }),
    atOnce: (state) => light.showAtOnce((reply) => withState(reply, state)),
    run: (state) => call("wled.set", { id, state }),
    reloads: [key, hubKeys.live(panel.id)],
  });
  const deleting = useAction<WledPreset>({
    idOf: (preset) => String(preset.id),
    confirm: (preset) => ksConfirmLoss(S.wlDeletePreset(presetName(preset)), ""),
    run: (preset) => call("wled.deletePreset", { id, preset: preset.id }),
    ...panelToasts,
    busyUntilReloaded: key,
  });

  const commands = {
    set: (state: WledState) => void setting.run(state),
    deletePreset: deleting.run,
    isDeleting: ({ id }: WledPreset) => deleting.isBusy(String(id)),
    savePreset: () =>
      promptText({
        title: S.wlSaveAs,
        label: S.avColName,
        confirmLabel: S.wlSavePreset,
        field: { maxLength: 32, placeholder: S.wlPresetPlaceholder },
        failed: panelFailText,
        async onSave(name) {
          // Read again, because somebody may have saved a preset meanwhile, which this one would replace.
          const preset = freePreset(wledFullFrom(await readLight()));
          if (preset === undefined) throw new Error("The light has no room for another preset");
          await call("wled.savePreset", { id, preset, name });
          // Shown at once, or the next preset would get the same number.
          const withPreset = ({ presets, ...reply }: JsonObject) => ({
            ...reply,
            presets: [...read.objects(presets).filter((one) => one["id"] !== preset), { id: preset, name }],
          });
          light.showAtOnce(withPreset).confirm();
          void light.reload();
        },
      }),
  };
  return {
    light: { ...light, data: light.data && wledFullFrom(light.data) },
    commands: panel.mayControl ? commands : undefined,
  };
};
