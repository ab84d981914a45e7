/*
 * Holds the form for a new override and sends it, so that a later correction can replace what went
 * out before. apply works out the command for the device, records it in sent and posts it. When
 * the list is read, those records tell which active overrides came from this form. A correction
 * applies the new draft first and then ends the earlier override.
 */
import { useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { thingOf } from "@/modules/device/outputs";
import * as read from "@/utils/read";
import { sameJson } from "@/utils/sameJson";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { isGone, when } from "@/utils/services/failure/failureOf";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { thing } from "@/utils/services/device/thing";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { commandsOf, newOverride, OverrideApi, overridesKey, type OverrideDraft } from "./OverrideApi";

export const useOverrideForm = (first: DeviceLite) => {
  const services = useServices();
  const { backend, commands } = services;
  const store = DeviceCapsStore.instance(services);
  // Kept in state without a setter: one array lasts as long as the component, and adding to it
  // doesn't render.
  const [sent] = useState<object[]>(() => []);

  const apply = async (draft: OverrideDraft) => {
    const { device, kind, index } = draft;
    const isOutput = kind === "output";
    // Devices number their outputs differently. Where that can't be read, a guess might switch the wrong one.
    const capabilities = (isOutput && (await store.load(device.id))) || DeviceCapabilities.standard;
    const [command] = commandsOf(draft, capabilities);
    // Recorded before sending, so that an override whose reply got lost can still be recognized in
    // the list.
    sent.push(command);
    const send = () => OverrideApi.apply(backend, draft, capabilities);
    // An output is identified through the capabilities. A siren has no number, so its kind is
    // enough; flag 3 becomes "flag3".
    const to = isOutput
      ? thingOf({ deviceId: device.id, capabilities, channel: index })
      : thing(device.id, kind === "siren" ? kind : `${kind}${index}`);
    const does = { deviceId: device.id, ...command };
    await commands.send({ to, stops: false, each: true, name: device.name, does, send });
    return command;
  };

  return useForm<OverrideDraft>({
    about: ["override"],
    blank: newOverride(first),
    save: saveNew(apply, {
      async list() {
        // A command doesn't wait until the list can be read.
        const active = await OverrideApi.active(backend).catch(when(() => sent.length === 0, []));
        return active.map(({ deviceId, ...one }) => {
          const isSent = (command: object) => sameJson(command, { method: one.method, params: one.params });
          // Overrides with other commands are somebody else's.
          return sent.some(isSent) ? { ...one, device: { id: deviceId } } : { id: one.id };
        });
      },
      async correct({ id, device, method, params }, draft) {
        // If this fails, the earlier override isn't ended.
        const next = await apply(draft);
        // Output 2 changed from on to off is the same thing, so the first override is cancelled
        // and the new state stays. A change to output 3 releases output 2. For sirens both indexes
        // are undefined and therefore equal.
        const isSameThing =
          read.object(device)["id"] === draft.device.id &&
          method === next.method &&
          read.object(params)["index"] === read.object(next.params)["index"];
        // The first override must not switch back what the new one controls.
        const ending = isSameThing ? "cancel" : "release";
        // An override that is already gone needs no ending; other failures are passed on.
        await OverrideApi.end(backend, String(id), ending).catch(when(isGone, undefined));
        return next;
      },
    }),
    done: S.ovrApplied,
    failed: (error) =>
      whyNotDone(error, S.ovrCouldNot, {
        402: S.ovrLimit,
        forbidden: S.mtpNeedsPerm,
        trouble: S.ovrCouldNot,
      }),
    reloads: [overridesKey],
  });
};
