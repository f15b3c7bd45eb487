/** The client of a ticket that a partner has handed over, as the partner describes them. */
export interface PartnerClientInfo {
  company?: {
    name: string;
    phone?: string | null;
    site?: string | null;
    email?: string | null;
    address?: string | null;
  } | null;
  contact?: {
    name: string;
    mobile_phone?: string | null;
    phone?: string | null;
    email?: string | null;
    position?: string | null;
  } | null;
  /** Comments are HTML. */
  maintenance_entity?: { name: string; address?: string | null; comment?: string | null } | null;
  equipments?: { display_name: string; comment?: string | null }[] | null;
}
