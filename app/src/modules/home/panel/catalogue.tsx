/*
 * Turns widgets, devices, scenes, groups and dashboards into one shape, so that the grid, the edit
 * list and the sheet can handle them alike. The key joins an entry to the stored layout, while the
 * other fields supply texts, looks and content. The tile is a React element that has merely been
 * created: its component doesn't run until the grid renders it, so building entries for thousands
 * of devices starts no tile.
 */
import type { ReactNode } from "react";
import ScenesIcon from "~icons/material-symbols/auto-awesome-rounded";
import CalendarIcon from "~icons/material-symbols/calendar-month-rounded";
import GroupIcon from "~icons/material-symbols/dashboard-customize-rounded";
import QuietIcon from "~icons/material-symbols/do-not-disturb-on-rounded";
import MeterIcon from "~icons/material-symbols/electric-meter-rounded";
import AttentionIcon from "~icons/material-symbols/error-rounded";
import UpcomingIcon from "~icons/material-symbols/event-upcoming-rounded";
import StatusIcon from "~icons/material-symbols/insights";
import FleetIcon from "~icons/material-symbols/local-shipping-rounded";
import BellIcon from "~icons/material-symbols/notifications-active-rounded";
import CostIcon from "~icons/material-symbols/savings-rounded";
import ClockIcon from "~icons/material-symbols/schedule-rounded";
import DashboardIcon from "~icons/material-symbols/space-dashboard-rounded";
import SensorsIcon from "~icons/material-symbols/thermostat-rounded";
import CameraIcon from "~icons/material-symbols/videocam-rounded";
import { Ks, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import type { Group } from "@/modules/device/directory/groups/Group";
import { sceneAccent, sceneIcon, type SceneFace } from "@/modules/scenes/sceneLooks";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { AlarmsTile } from "../tiles/AlarmsTile";
import { CalendarTile } from "../tiles/CalendarTile";
import { CameraTile } from "../tiles/CameraTile";
import { ClockTile } from "../tiles/ClockTile";
import { DashboardTile, type HomeDashboard } from "../tiles/DashboardTile";
import { DeviceTile } from "../tiles/DeviceTile";
import { DndTile } from "../tiles/DndTile";
import { CostTile, EnergyTile } from "../tiles/energyTiles";
import { GroupTile } from "../tiles/GroupTile";
import { iconOfType } from "../tiles/readings";
import { SceneTile, ScenesTile } from "../tiles/sceneTiles";
import { SensorsTile } from "../tiles/SensorsTile";
import { FleetTile, OfflineTile, StatusTile } from "../tiles/statusTiles";
import { UpcomingTile } from "../tiles/UpcomingTile";
import { WeatherTile } from "../tiles/WeatherTile";

/** Something that can be on Home. */
export interface Entry {
  /**
   * This is what the stored layout holds, so changing its form would cut saved tiles off from
   * their entries. It must contain a colon, as readLayout takes a text without one for a device
   * id: "clock" would become "device:clock". The grid also goes by the prefixes "dnd:", "scene:"
   * and "scenes:", and the panel by "weather:".
   */
  readonly key: string;
  /**
   * Shown in the sheet, where a heading already tells the kind, and in the grid when the tile
   * fails.
   */
  readonly name: string;
  /** In the edit list, where all kinds stand together. */
  readonly title: string;
  readonly sub?: string | undefined;
  /** A search finds it like the name. */
  readonly code?: string | undefined;
  readonly icon: Icon;
  readonly color: string;
  readonly tile: ReactNode;
}

const { accent: blue, teal, success: green, danger: red, violet } = Ks.palette;

/**
 * The title repeats the name here, while scenes, groups and dashboards get a title of their own.
 */
const widget = (
  key: string,
  tile: ReactNode,
  icon: Icon,
  color: string,
  name: string,
  sub?: string,
): Entry => ({
  key,
  name,
  title: name,
  sub,
  icon,
  color,
  tile,
});

/**
 * The weather icon comes from the caller, and the texts are read from S at each call rather than
 * once at loading. These keys end at the colon, since each of these tiles exists only once.
 */
export const standaloneWidgets = (weatherIcon: Icon) => [
  widget("weather:", <WeatherTile />, weatherIcon, teal, S.whWeather),
  widget("energy:", <EnergyTile />, MeterIcon, green, S.whEnergyMonitor),
  widget("clock:", <ClockTile />, ClockIcon, blue, S.whClock),
  widget("status:", <StatusTile />, StatusIcon, green, S.whSystemStatus, S.whSystemStatusSub),
  widget("dnd:", <DndTile />, QuietIcon, violet, S.whDnd, S.whDndSub),
  widget("scenes:", <ScenesTile />, ScenesIcon, blue, S.whScenes, S.whScenesSub),
  widget("sensors:", <SensorsTile />, SensorsIcon, teal, S.whSensors, S.whSensorsSub),
  widget("offline:", <OfflineTile />, AttentionIcon, red, S.dvNeedsAttention, S.whOfflineSub),
  widget("alarms:", <AlarmsTile />, BellIcon, red, S.whAlarms, S.whAlarmsSub),
  widget("cost:", <CostTile />, CostIcon, green, S.whCost, S.whCostSub),
  widget("fleet:", <FleetTile />, FleetIcon, violet, S.whFleet, S.whFleetSub),
  widget("camera:", <CameraTile />, CameraIcon, teal, S.whCamera, S.whCameraSub),
  widget("upcoming:", <UpcomingTile />, UpcomingIcon, blue, S.whUpcoming, S.whUpcomingSub),
  widget("calendar:", <CalendarTile />, CalendarIcon, violet, S.whCalendar, S.whCalendarSub),
];

/**
 * The sub text tells whether the device was online when the entry was built, so a newer state
 * needs a new entry. The code lets the sheet find a device by a text that its name doesn't
 * contain.
 */
export const deviceEntry = (device: DeviceLite): Entry => ({
  key: `device:${device.id}`,
  name: device.name,
  title: device.name,
  sub: device.active ? S.dvOnline : S.dvOffline,
  code: device.code,
  icon: iconOfType(device.type),
  color: blue,
  tile: <DeviceTile device={device} />,
});

/**
 * The sheet shows the bare name, while the edit list and the label of the grid cell use the title.
 * Without a code, a scene is searched by name alone.
 */
export const sceneEntry = (scene: SceneFace): Entry => ({
  key: `scene:${scene.id}`,
  name: scene.name,
  title: S.whSceneOf(scene.name),
  icon: sceneIcon(scene.icon),
  color: sceneAccent(scene.color),
  tile: <SceneTile scene={scene} />,
});

/**
 * The count is the number of ids that the group lists, so it needs none of the device records.
 */
export const groupEntry = (group: Group): Entry => ({
  key: `group:${group.id}`,
  name: group.name,
  title: S.whGroupOf(group.name),
  sub: S.whDevicesCount(group.deviceIds.length),
  icon: GroupIcon,
  color: blue,
  tile: <GroupTile group={group} />,
});

export const dashboardEntry = (dashboard: HomeDashboard): Entry => ({
  key: `dashboard:${dashboard.id}`,
  name: dashboard.name,
  title: S.whDashboardOf(dashboard.name),
  icon: DashboardIcon,
  color: teal,
  tile: <DashboardTile dashboard={dashboard} />,
});
