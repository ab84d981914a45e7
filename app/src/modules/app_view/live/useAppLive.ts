import { useEffect, useState } from "react";
import { useServices } from "@/core/context/services";
import { isDeviceRef } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { AppLive } from "./AppLive";

/** The live readings of a page while it is open. Pass the same `widgets` list until they change. */
export const useAppLive = (widgets: readonly AppWidget[]): AppLive => {
  const { live: values, client, channelNames } = useServices();
  const [live] = useState(() => new AppLive({ values, client }));
  useEffect(() => () => live.follow([]), [live]);
  useEffect(() => live.follow(widgets), [live, widgets]);
  useEffect(() => {
    const switched = widgets.flatMap(({ bind: { deviceId, rpc } }) =>
      rpc !== undefined && isDeviceRef(deviceId) ? deviceId : [],
    );
    // Loads the "ask first" marks ahead, so that a tap on a switch needn't wait for them.
    void channelNames.load(switched).catch(() => undefined);
  }, [channelNames, widgets]);
  return live;
};
