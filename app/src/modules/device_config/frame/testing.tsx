import type { JsonObject } from "@kestrin/client";
import type { ComponentType } from "react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { showWith } from "@/core/context/testing";
import { controllerAnswering } from "../testing";

/** A set-up page of a controller that answers as told. */
export const showConfigPage = (Component: ComponentType, answer: (params: JsonObject) => unknown) => {
  const { client } = controllerAnswering(answer);
  showWith({ client }, <RouterProvider router={createMemoryRouter([{ path: "/", Component }])} />);
};
