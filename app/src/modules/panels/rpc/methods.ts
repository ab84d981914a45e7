const usual = 20_000;
const long = 30_000;

/** Every method that a panel is asked, with the milliseconds for which the platform waits for its answer. */
export const timeouts = {
  screenshot: long,
  alert: usual,
  switchSource: usual,
  reload: usual,
  lock: usual,
  sleep: usual,
  wake: usual,
  restartApp: usual,
  checkUpdate: usual,
  reboot: usual,

  "ha.status": usual,
  "bridge.status": usual,
  "bridge.settings": usual,

  "flows.list": usual,
  "flows.run": usual,
  "flows.enable": usual,

  "plugins.list": usual,
  "plugins.refresh": 60_000,
  "plugins.install": usual,
  "plugins.update": usual,
  "plugins.start": usual,
  "plugins.stop": usual,
  "plugins.restart": usual,

  "backup.status": long,
  "backup.now": 180_000,

  "home.get": usual,
  "home.plan": usual,
  "devices.list": usual,
  "devices.live": usual,
  "devices.control": usual,
  "devices.scan": long,
  "devices.add": usual,

  "wled.get": usual,
  "wled.set": usual,
  "wled.savePreset": usual,
  "wled.deletePreset": usual,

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

export type PanelMethod = keyof typeof timeouts;
