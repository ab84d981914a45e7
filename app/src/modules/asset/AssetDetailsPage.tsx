/*
 * Shows the name, type, label and customer of one asset, whose id comes from the route.
 * `EntityDetailsPage` gets the fetch and hands the asset to the child function.
 */
import { useParams } from "react-router";
import { useServices } from "@/core/context/services";
import { DetailsCard, EntityDetailsPage } from "@/core/entity/EntityDetailsPage";
import { S } from "@/generated/S";

export const AssetDetailsPage = () => {
  // The id is also part of `name`, which keeps assets apart.
  const { id = "" } = useParams();
  const { client } = useServices();
  return (
    <EntityDetailsPage
      defaultTitle={S.asset}
      subtitle={S.astDetails}
      name={["asset", id]}
      fetchEntity={() => client.getAssetService().getAssetInfo(id)}
    >
      {(asset) => (
        <DetailsCard
          rows={[
            [S.assetName, asset.name],
            [S.type, asset.type],
            [S.label, asset.label],
            [S.assignedToCustomer, asset.customerTitle],
          ]}
        />
      )}
    </EntityDetailsPage>
  );
};
