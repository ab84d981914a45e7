import type { JsonObject } from "@kestrin/client";
import { Fragment, type ComponentProps, type ReactNode } from "react";
import { slotsOf, type Slot } from "../fields/Settings";
import { ConfigScaffold } from "./ConfigScaffold";
import type { ConfigForm } from "./useConfigForm";

interface Props extends Omit<ComponentProps<typeof ConfigScaffold<JsonObject[]>>, "form" | "children"> {
  form: ConfigForm<JsonObject[]>;
  children: (slot: Slot) => ReactNode;
}

/** The frame of a page with a card for each slot of a table. */
export const SlotsScaffold = ({ form, children, ...page }: Props) => (
  <ConfigScaffold {...page} form={form}>
    {(rows) => slotsOf(rows, form.change).map((slot) => <Fragment key={slot.at}>{children(slot)}</Fragment>)}
  </ConfigScaffold>
);
