import type { Simulator } from "../../../area";
import type { Device } from "../../device/devices";

interface Job {
  readonly id: string;
  readonly kind: "measure" | "retention" | "delete_device" | "delete_all";
  readonly createdAt: string;
  readonly deviceName: string | null;
  readonly devicesTotal: number;
  readonly result: { readonly failures: { readonly deviceId: string }[] };
  status: "queued" | "running" | "cancelling" | "done" | "failed" | "cancelled";
  devicesDone: number;
  error: string | null;
}

/** Milliseconds for each device. */
const PACE = 1000;

export const isActive = ({ status }: Job) => ["queued", "running", "cancelling"].includes(status);

/** Work on the stored readings, done one device after the other. */
export function createJobs({ clock, random }: Pick<Simulator, "clock" | "random">) {
  /** The newest first. */
  const all: Job[] = [];
  const trouble = {
    /** Every job fails with these words. */
    error: "",
    /** Names of devices for which a job fails. */
    devices: [] as readonly unknown[],
  };

  const start = (kind: Job["kind"], devices: readonly Device[], work: (device: Device) => void) => {
    const record = kind === "delete_device" ? devices[0]?.record : undefined;
    const job: Job = {
      id: random.uuid(),
      kind,
      createdAt: new Date(clock.now()).toISOString(),
      deviceName: record ? record.label || record.name : null,
      devicesTotal: devices.length,
      result: { failures: [] },
      status: "queued",
      devicesDone: 0,
      error: null,
    };
    const treat = (device: Device) => {
      if (trouble.devices.includes(device.record.name))
        job.result.failures.push({ deviceId: device.record.id });
      else work(device);
      job.devicesDone++;
    };
    const step = () => {
      if (job.status === "cancelling") job.status = "cancelled";
      else if (trouble.error) Object.assign(job, { status: "failed", error: trouble.error });
      else {
        if (job.status === "running") treat(devices[job.devicesDone]!);
        job.status = job.devicesDone < devices.length ? "running" : "done";
      }
      if (isActive(job)) clock.after(PACE, step);
    };
    clock.after(PACE, step);
    all.unshift(job);
    return job;
  };

  return { all, trouble, start };
}
