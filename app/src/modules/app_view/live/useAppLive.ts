import { useEffect, useState } from "react";
import { useServices } from "@/core/context/services";
import type { AppWidget } from "../design/AppWidget";
import { AppLive } from "./AppLive";

/** The live readings of a page, for as long as it is open. `widgets` is best the same list until they change. */
export const useAppLive = (widgets: readonly AppWidget[]): AppLive => {
  const { live: values, client } = useServices();
  const [live] = useState(() => new AppLive({ values, client }));
  useEffect(() => () => live.follow([]), [live]);
  useEffect(() => live.follow(widgets), [live, widgets]);
  return live;
};
