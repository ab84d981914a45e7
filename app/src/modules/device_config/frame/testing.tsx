import type { JsonObject } from "@kestrin/client";
import type { ComponentType } from "react";
import { RouterProvider } from "react-router";
import { showWith } from "@/core/context/testing";
import { guardedRouter } from "@/widgets/page/testing";
import { controllerAnswering } from "../testing";

/** Opens a set-up page for a controller whose replies come from `answer`. */
export const showConfigPage = (Component: ComponentType, answer: (params: JsonObject) => unknown) => {
  const { client } = controllerAnswering(answer);
  showWith({ client }, <RouterProvider router={guardedRouter([{ path: "/", Component }])} />);
};
