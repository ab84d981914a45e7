import { S } from "@/generated/S";
import { isDeviceOffline } from "@/utils/services/failure/failureOf";
import { mergeBy, type Merge } from "@/utils/mergeEdits";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm, type Form } from "@/widgets/form/useForm";
import type { ConfigRpc, Written } from "./ConfigRpc";
import { whyNotSaved } from "./configWording";
import { useConfigRpc } from "./useConfigDevice";

interface Options<Draft> {
  /** The name of the section, and of its table if it has several. */
  readonly of: string;
  readonly read: (rpc: ConfigRpc) => Promise<Draft>;
  /** `now` is what the device had a moment ago. Returning nothing counts as "saved". */
  readonly write: (rpc: ConfigRpc, draft: Draft, now: Draft) => Promise<Written | void>;
  /** For settings that depend on each other beyond a single entry. */
  readonly merge?: Merge<Draft>;
  /** Called once the settings are saved, or stored for later. */
  readonly onSaved?: () => void;
  /** The query key, without the device's id, of a view that also shows these settings. */
  readonly shownIn?: string;
  /** In place of "Saved to the device." */
  readonly done?: string;
  /** In place of "The device did not accept the change." */
  readonly refused?: string;
}

export interface ConfigForm<Draft> extends Form<Draft, Written> {
  readonly onSaved?: (() => void) | undefined;
}

/** The form for settings that are stored on a device. */
export const useConfigForm = <Draft extends object>(options: Options<Draft>): ConfigForm<Draft> => {
  const {
    of,
    read,
    write,
    merge = mergeBy({ slots: true }),
    onSaved,
    shownIn,
    done = S.dcSaved,
    refused,
  } = options;
  const rpc = useConfigRpc();
  const form = useForm<Draft, Written>({
    about: ["deviceConfig", rpc.deviceId, of],
    read: () => read(rpc),
    merge,
    async save(draft, services, form) {
      let isThere = false;
      const stored = saveOver<Draft, Written>({
        async read() {
          const now = await read(rpc);
          isThere = true;
          return now;
        },
        write: async (merged, _, now) => (await write(rpc, merged, now)) ?? "saved",
      });
      return stored.save(draft, services, form).catch(async (error: unknown) => {
        if (isThere || !isDeviceOffline(error)) throw error;
        // The device is offline. The change can be stored until it is back, but isn't sent now over settings that
        // couldn't be read.
        return (await write(rpc.away(), draft, form.before)) ?? "saved";
      });
    },
    // If the change is only stored for later, people have had a message already.
    done: (written) => (written === "kept" ? undefined : done),
    failed: (error) => whyNotSaved(error, { refused }),
    reloads: shownIn === undefined ? [] : [[shownIn, rpc.deviceId]],
  });
  return { ...form, onSaved };
};
