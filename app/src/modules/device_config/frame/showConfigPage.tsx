import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import type { ComponentType } from "react";
import { createMemoryRouter, RouterProvider } from "react-router";
import type { JsonObject } from "@kestrin/client";
import { type Services, ServicesProvider } from "@/core/context/services";
import { show } from "@/utils/testing/show";

/** For tests: a set-up page of a controller that answers as told. */
export function showConfigPage(Component: ComponentType, answer: (params: JsonObject) => unknown) {
  // Being async, it turns an `answer` that throws into a rejected call, which is how a test plays
  // a failing device.
  const devices = {
    handleTwoWayDeviceRPCRequest: async (_: string, call: { params: JsonObject }) => answer(call.params),
  };
  const services = { client: { getDeviceService: () => devices } };
  // A new `QueryClient` for each call keeps replies cached by one test out of the next.
  show(
    <ServicesProvider value={services as unknown as Services}>
      <QueryClientProvider client={new QueryClient()}>
        <RouterProvider router={createMemoryRouter([{ path: "/", Component }])} />
      </QueryClientProvider>
    </ServicesProvider>,
  );
}
