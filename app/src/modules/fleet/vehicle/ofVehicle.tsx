import type { ComponentType } from "react";
import { S } from "@/generated/S";
import { Gone } from "@/widgets/page/Gone";
import { KsPage } from "@/widgets/page/KsPage";
import { useVehicleAtAddress } from "../data/useFleet";

/** A page of one vehicle. Once the vehicle has been removed, the page only says so. */
export const ofVehicle = (Page: ComponentType) =>
  function OfVehicle() {
    return useVehicleAtAddress().isGone ? (
      <KsPage title={S.flTitle}>
        <Gone />
      </KsPage>
    ) : (
      <Page />
    );
  };
