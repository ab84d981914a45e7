/*
 * Shows one tenant on the shared details page for contacts, with the id from the route in both the
 * entity's name and the request.
 */
import { useParams } from "react-router";
import { useServices } from "@/core/context/services";
import { ContactBasedDetailsPage } from "@/core/entity/EntityDetailsPage";
import { S } from "@/generated/S";

export const TenantDetailsPage = () => {
  const { id = "" } = useParams();
  const { client } = useServices();
  return (
    <ContactBasedDetailsPage
      defaultTitle={S.tenant}
      subtitle={S.tntDetails}
      name={["tenant", id]}
      fetchEntity={() => client.getTenantService().getTenant(id)}
    />
  );
};
