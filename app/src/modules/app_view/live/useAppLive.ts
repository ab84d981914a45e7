import { useEffect, useState } from "react";
import { useServices } from "@/core/context/services";
import { isDeviceRef } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { AppLive } from "./AppLive";

/** The live readings of a page, for as long as it is open. `widgets` is best the same list until they change. */
export const useAppLive = (widgets: readonly AppWidget[]): AppLive => {
  const { live: values, client, channelNames } = useServices();
  const [live] = useState(() => new AppLive({ values, client }));
  useEffect(() => () => live.follow([]), [live]);
  useEffect(() => live.follow(widgets), [live, widgets]);
  useEffect(() => {
    const switched = widgets.flatMap(({ bind: { deviceId, rpc } }) =>
      rpc !== undefined && isDeviceRef(deviceId) ? deviceId : [],
    );
    // A tap on a switch then needn't wait to learn whether it has to ask first.
    void channelNames.load(switched).catch(() => undefined);
  }, [channelNames, widgets]);
  return live;
};
