/*
 * Loads the automations and offers switching, running and deleting them, each with its own wording
 * for failures. Switching and deleting change the held list themselves and name its key for a
 * reload, while running leaves the list alone. Both loading the list and switching an automation
 * on also reach the location service, since a geofence automation needs the phone's place.
 */
import { ksConfirmLoss, showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { settingOff } from "@/utils/services/device/Commands";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { thing } from "@/utils/services/device/thing";
import type { Automation } from "../Automation";
import { AutomationApi, type AutomationList } from "../AutomationApi";
import { askForPlace } from "../position/askForPlace";
import { GeofenceBackgroundService } from "../position/GeofenceBackgroundService";
import { ranWords } from "../runs/runWording";

const without = (id: string) => (list: AutomationList) => {
  // Subtracts what was really removed: with 5 used, one match leaves 4, but an id that is already
  // gone leaves 5. So applying it twice doesn't count twice.
  const automations = list.automations.filter((one) => one.id !== id);
  return { ...list, automations, used: list.used - (list.automations.length - automations.length) };
};

/** Somebody else may have deleted it since the list was loaded. */
const why = (fallback: string) => (error: unknown) => whyNotDone(error, fallback, { gone: S.aeGone });

export type Automations = ReturnType<typeof useAutomations>;

/** The list, and what can be done to its entries. */
export const useAutomations = () => {
  const services = useServices();
  const { backend } = services;
  const list = useLoad({
    key: AutomationApi.key,
    async load() {
      // The service is synced only after the list has arrived, and not awaited, so that a slow
      // location look-up doesn't hold up the page.
      const loaded = await AutomationApi.list(backend);
      // The change may start or end the need for the phone's location.
      void GeofenceBackgroundService.instance(services).sync();
      return loaded;
    },
  });
  const reloads = [AutomationApi.key];

  // `enabled` is the state before the tap throughout: true means that this switches the automation
  // off, hence `stops`. The place is asked for only after the backend has accepted switching on.
  const toggle = useAction({
    command: ({ id, name, enabled }) => ({ to: thing(id), stops: enabled, name }),
    async run({ id, kind, enabled }: Automation) {
      await AutomationApi.setEnabled(backend, id, !enabled);
      if (!enabled) askForPlace(services, kind);
    },
    // Flips the one entry in the held list and leaves the others as they are.
    atOnce: ({ id, enabled }) =>
      list.showAtOnce((held) => ({
        ...held,
        automations: held.automations.map((one) => (one.id === id ? { ...one, enabled: !enabled } : one)),
      })),
    failed: why(S.auCantUpdate),
    reloads,
  });

  // The notice goes away in `finally`, so it doesn't stay when the run fails.
  const run = useAction({
    command: ({ name, actions, flow }: Automation) => ({ ...settingOff([actions, flow]), name }),
    run({ id, name }, { commands }) {
      const hideNotice = showSnack(S.auRunning(name));
      // Any thing: the automation names its scenes, but not what they switch.
      return commands.follow(thing(), AutomationApi.run(backend, id)).finally(hideNotice);
    },
    done: (status, { name }) => ranWords(name, status),
    failed: why(S.auRunFailed),
  });

  // Unlike the switch, the entry leaves the list only once the backend has deleted it, so a failed
  // deletion doesn't make it vanish and come back.
  const remove = useAction({
    confirm: ({ name }: Automation) => ksConfirmLoss(S.auDeleteTitle, S.auDeleteBody(name)),
    async run({ id }) {
      await AutomationApi.remove(backend, id);
      list.showAtOnce(without(id)).confirm();
    },
    failed: why(S.dvDeleteFailed),
    reloads,
  });

  return { list, toggle, run, remove };
};
