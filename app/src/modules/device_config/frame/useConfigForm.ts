import { S } from "@/generated/S";
import { isDeviceOffline } from "@/utils/services/failure/failureOf";
import { mergeBy, type Merge } from "@/widgets/form/mergeForm";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm, type Form } from "@/widgets/form/useForm";
import type { ConfigRpc, Written } from "./ConfigRpc";
import { whyNotSaved } from "./configWording";
import { useConfigRpc } from "./useConfigDevice";

interface Options<Draft> {
  /** Which section it is, and which of its tables. */
  readonly of: string;
  readonly read: (rpc: ConfigRpc) => Promise<Draft>;
  /** `now` is what the device held a moment ago. Giving nothing counts as "saved". */
  readonly write: (rpc: ConfigRpc, draft: Draft, now: Draft) => Promise<Written | void>;
  /** Where more than the tables' own entries depends on each other. */
  readonly merge?: Merge<Draft>;
  /** Saved or kept: the page leaves. */
  readonly onSaved?: () => void;
  /** What shows some of it, too, under the device's id. */
  readonly shownIn?: string;
  /** In place of "Saved to the device." */
  readonly done?: string;
  /** In place of "The device did not accept the change." */
  readonly refused?: string;
}

export interface ConfigForm<Draft> extends Form<Draft, Written> {
  readonly onSaved?: (() => void) | undefined;
}

/** The form over settings that a device holds. */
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
        // Nobody changes a device that is away. What is meant for it can be kept, and is never sent unseen.
        return (await write(rpc.away(), draft, form.before)) ?? "saved";
      });
    },
    // That a change is kept has been said, and it isn't saved yet.
    done: (written) => (written === "kept" ? undefined : done),
    failed: (error) => whyNotSaved(error, { refused }),
    reloads: shownIn === undefined ? [] : [[shownIn, rpc.deviceId]],
  });
  return { ...form, onSaved };
};
