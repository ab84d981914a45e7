/*
 * Simulates the plugins of one hub, from a catalog whose entries also hold the installed version
 * and any running job. Commands first look up an entry that is free for work, then start a job or
 * change its status, and the clock finishes the change later. Lists are built from copies at each
 * call, which is how a job's progress moves without a timer.
 */
import { HOUR, SECOND } from "../../device/signals";
import { type Methods, PanelRefusal } from "../envelope";
import type { Panel } from "../panel";

const JOB = 10 * SECOND;
const START = 2 * SECOND;

interface Plugin {
  readonly id: string;
  readonly name: string;
  readonly summary: Readonly<Record<string, string>>;
  readonly latest: string;
  readonly hidden?: boolean;
  installed?: { version: string; enabled: boolean; status: string };
  error?: { code: string };
  /**
   * Present only while an install or update runs. It blocks other commands on the plugin until
   * then.
   */
  job?: { kind: string; since: number };
}

/**
 * A function, so that each hub gets entries of its own; a shared array would let one hub's
 * installs show on another.
 */
const catalog = (): Plugin[] => [
  {
    id: "industrial",
    name: "Industrial",
    summary: { en: "Tags, alarms, trends and shift reports from your controllers." },
    latest: "1.4.0",
    installed: { version: "1.4.0", enabled: true, status: "running" },
  },
  {
    id: "mqtt",
    name: "MQTT broker",
    summary: { en: "A broker for the devices in your network.", hi: "आपके नेटवर्क के डिवाइसों के लिए ब्रोकर।" },
    latest: "2.1.0",
    installed: { version: "2.0.3", enabled: true, status: "running" },
  },
  {
    id: "recorder",
    name: "Camera recorder",
    summary: { en: "Keeps a week of your cameras on a USB drive." },
    latest: "0.9.2",
    installed: { version: "0.9.2", enabled: true, status: "failed" },
    error: { code: "recorder.noDrive" },
  },
  {
    id: "zigbee",
    name: "Zigbee",
    summary: { en: "Pairs lamps and sensors through a USB stick." },
    latest: "3.2.1",
  },
  {
    id: "speech",
    name: "Announcements",
    summary: { en: "Reads alerts aloud on the panel." },
    latest: "1.0.4",
  },
  { id: "probe", name: "Service probe", summary: {}, latest: "0.1.0", hidden: true },
];

/** The plugins of a hub. Installing and updating take some seconds, and report their progress. */
export function plugins({ housing: { clock } }: Panel): Methods {
  const all = catalog();
  let fetchedAt = clock.now() - 5 * HOUR;

  const list = () => ({
    catalog: { fetchedAt: Math.floor(fetchedAt / 1000) },
    plugins: all.map(({ job, ...plugin }) =>
      Object.assign(plugin, {
        update: plugin.installed !== undefined && plugin.installed.version !== plugin.latest,
        job: job && { kind: job.kind, progress: (clock.now() - job.since) / JOB },
      }),
    ),
  });
  // Checks in the order unknown, busy, wrong state. Installing passes false, as it needs a plugin
  // that is not there yet.
  const idle = (id: unknown, isInstalled = true) => {
    const plugin = all.find((one) => one.id === id);
    if (!plugin) throw new PanelRefusal("plugins.notFound");
    if (plugin.job) throw new PanelRefusal("plugins.busy");
    if (Boolean(plugin.installed) !== isInstalled)
      throw new PanelRefusal(isInstalled ? "plugins.notInstalled" : "plugins.installed");
    return plugin;
  };
  const work = (plugin: Plugin, kind: string) => {
    plugin.job = { kind, since: clock.now() };
    clock.after(JOB, () => {
      plugin.job = undefined;
      plugin.installed = { version: plugin.latest, enabled: true, status: "running" };
    });
  };
  const turn = (plugin: Plugin, status: string) => {
    // A new object each time, because the timer below holds on to the one it was set for. If a
    // stop follows a start after 1 second, the timer still fires, but changes only the replaced
    // object, and the plugin stays stopped.
    const installed = { version: plugin.installed!.version, enabled: status !== "stopped", status };
    Object.assign(plugin, { installed, error: undefined });
    if (installed.enabled) clock.after(START, () => void (installed.status = "running"));
  };

  return {
    "plugins.list": list,
    "plugins.refresh"() {
      fetchedAt = clock.now();
      return list();
    },
    "plugins.install": ({ id }) => work(idle(id, false), "install"),
    "plugins.update": ({ id }) => work(idle(id), "update"),
    "plugins.start": ({ id }) => turn(idle(id), "starting"),
    "plugins.restart": ({ id }) => turn(idle(id), "restarting"),
    "plugins.stop": ({ id }) => turn(idle(id), "stopped"),
  };
}
