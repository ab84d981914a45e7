const usual = 20_000;
const long = 30_000;

/** These need no PIN on a wall display: they only read something, or are part of daily use. */
const free = {
  screenshot: long,
  alert: usual,
  switchSource: usual,
  reload: usual,
  lock: usual,
  sleep: usual,
  wake: usual,
  checkUpdate: usual,

  "ha.status": usual,
  "bridge.status": usual,

  "flows.list": usual,
  "flows.run": usual,

  "plugins.list": usual,
  "plugins.refresh": 60_000,

  "backup.status": long,

  "home.get": usual,
  "home.plan": usual,
  "devices.list": usual,
  "devices.live": usual,
  "devices.control": usual,
  "devices.scan": long,

  "wled.get": usual,
  "wled.set": usual,

  "industrial.config": long,
  "industrial.status": long,
  "industrial.values": long,
  "industrial.alarms": long,
  "industrial.trend": long,
  "industrial.alarmHistory": long,
  "industrial.reports": long,
  "industrial.savedReport": long,
  "industrial.reportFile": long,
} as const;

/** Every method of a panel, with the milliseconds for which the platform waits for the answer. */
export const timeouts = {
  ...free,

  restartApp: usual,
  reboot: usual,

  "bridge.settings": usual,

  "flows.enable": usual,

  "plugins.install": usual,
  "plugins.update": usual,
  "plugins.start": usual,
  "plugins.stop": usual,
  "plugins.restart": usual,

  "backup.now": 180_000,

  "devices.add": usual,

  "wled.savePreset": usual,
  "wled.deletePreset": usual,
} as const;

export type PanelMethod = keyof typeof timeouts;

export const isFree = (method: PanelMethod): boolean => method in free;
