/*
 * Supplies the client side of the seed: categories, companies, streets with coordinates, site
 * names and job titles. It is plain data without logic, and each name is a pair with Russian first
 * and English second. Only companies point at another list here, by the place of their category;
 * streets, site names and positions stand on their own, so they can be combined freely. The street
 * points lie close together, between 59.83 and 60.03 degrees north and 30.20 and 30.42 east.
 */
import type { Text } from '../text';

/**
 * Companies refer to these by place, counted from zero, so a new category belongs at the end.
 * Putting one in front would shift every company to the category before its own: those with 0
 * would land on the new one, and those with 3 on what is now number 2.
 */
export const CATEGORIES: readonly { name: Text; color: string }[] = [
  { name: ['Ключевой клиент', 'Key client'], color: '#7a4fd0' },
  { name: ['Розница', 'Retail'], color: '#2f7de1' },
  { name: ['Гостиницы и кафе', 'Hotels and cafés'], color: '#d9822b' },
  { name: ['Управление домами', 'Housing'], color: '#3a9d6a' },
];

/**
 * The category is a place in CATEGORIES, so it has to stay between 0 and 3. Bean & Co Coffee has
 * 2, which is 'Hotels and cafés', and Warm House Management has 3, which is 'Housing'. The type is
 * just a number, so the compiler accepts a place that does not exist. Each of the four categories
 * is used: 0 by four companies, 1 by eight, 2 and 3 by six each.
 */
export const COMPANIES: readonly { name: Text; fullName: Text; category: number }[] = [
  {
    name: ['Магазины «Ромашка»', 'Daisy Stores'],
    fullName: ['ООО «Ромашка»', 'Daisy Stores Ltd'],
    category: 0,
  },
  { name: ['Кофейни «Зерно»', 'Bean & Co Coffee'], fullName: ['ООО «Зерно»', 'Bean & Co Ltd'], category: 2 },
  {
    name: ['Гостиница «Северная»', 'Northern Star Hotel'],
    fullName: ['АО «Северная»', 'Northern Star plc'],
    category: 2,
  },
  {
    name: ['УК «Тёплый дом»', 'Warm House Management'],
    fullName: ['ООО «Тёплый дом»', 'Warm House Ltd'],
    category: 3,
  },
  {
    name: ['Супермаркеты «Лукошко»', 'Basket Supermarkets'],
    fullName: ['АО «Лукошко»', 'Basket plc'],
    category: 0,
  },
  {
    name: ['Бизнес-центр «Причал»', 'Quayside Business Centre'],
    fullName: ['ООО «Причал»', 'Quayside Ltd'],
    category: 3,
  },
  {
    name: ['Аптеки «Подорожник»', 'Plantain Pharmacies'],
    fullName: ['ООО «Подорожник»', 'Plantain Ltd'],
    category: 1,
  },
  {
    name: ['Пекарня «Каравай»', 'Golden Loaf Bakery'],
    fullName: ['ИП Караваева', 'Golden Loaf'],
    category: 2,
  },
  {
    name: ['Клиника «Доверие»', 'Trust Clinic'],
    fullName: ['ООО «Доверие»', 'Trust Clinic Ltd'],
    category: 0,
  },
  {
    name: ['Школа № 57', 'Hillside School'],
    fullName: ['ГБОУ «Школа № 57»', 'Hillside School'],
    category: 3,
  },
  {
    name: ['Книжный «Страница»', 'Page One Books'],
    fullName: ['ООО «Страница»', 'Page One Ltd'],
    category: 1,
  },
  { name: ['Рестораны «Сыто»', 'Plenty Restaurants'], fullName: ['ООО «Сыто»', 'Plenty Ltd'], category: 2 },
  {
    name: ['ТЦ «Горизонт»', 'Horizon Shopping Centre'],
    fullName: ['АО «Горизонт»', 'Horizon plc'],
    category: 0,
  },
  {
    name: ['Склад «Восток»', 'Eastside Warehouse'],
    fullName: ['ООО «Восток-Логистика»', 'Eastside Logistics'],
    category: 1,
  },
  { name: ['Фитнес «Импульс»', 'Impulse Fitness'], fullName: ['ООО «Импульс»', 'Impulse Ltd'], category: 1 },
  {
    name: ['ТСЖ «Липовая аллея»', 'Linden Avenue Residents'],
    fullName: ['ТСЖ «Липовая аллея»', 'Linden Avenue'],
    category: 3,
  },
  { name: ['Цветы «Ландыш»', 'Lily Flowers'], fullName: ['ИП Белова', 'Lily Flowers'], category: 1 },
  {
    name: ['Библиотека имени Грина', 'Green Library'],
    fullName: ['ГБУК «Библиотека имени Грина»', 'Green Library'],
    category: 3,
  },
  { name: ['Столовая «Обед»', 'Noon Canteen'], fullName: ['ООО «Обед»', 'Noon Ltd'], category: 2 },
  {
    name: ['Детский сад «Кораблик»', 'Little Boat Nursery'],
    fullName: ['ГБДОУ № 12', 'Little Boat Nursery'],
    category: 3,
  },
  { name: ['Автосервис «Поршень»', 'Piston Garage'], fullName: ['ООО «Поршень»', 'Piston Ltd'], category: 1 },
  { name: ['Кинотеатр «Луч»', 'Sunbeam Cinema'], fullName: ['ООО «Луч»', 'Sunbeam Ltd'], category: 2 },
  {
    name: ['Стоматология «Жемчуг»', 'Pearl Dental'],
    fullName: ['ООО «Жемчуг»', 'Pearl Dental Ltd'],
    category: 1,
  },
  { name: ['Типография «Оттиск»', 'Imprint Press'], fullName: ['ООО «Оттиск»', 'Imprint Ltd'], category: 1 },
];

/** Streets with a point on each, so that the map has something to show. */
export const STREETS: readonly { name: Text; latitude: number; longitude: number }[] = [
  { name: ['Садовая ул.', 'Garden Street'], latitude: 59.9279, longitude: 30.3209 },
  { name: ['наб. Фонтанки', 'Fontanka Embankment'], latitude: 59.9311, longitude: 30.3431 },
  { name: ['Московский пр.', 'Moskovsky Avenue'], latitude: 59.8913, longitude: 30.3187 },
  { name: ['Лиговский пр.', 'Ligovsky Avenue'], latitude: 59.9202, longitude: 30.3559 },
  { name: ['Большой пр. П. С.', 'Bolshoy Avenue'], latitude: 59.9622, longitude: 30.3032 },
  { name: ['Гражданский пр.', 'Grazhdansky Avenue'], latitude: 60.0201, longitude: 30.3921 },
  { name: ['ул. Савушкина', 'Savushkina Street'], latitude: 59.9856, longitude: 30.2301 },
  { name: ['пр. Славы', 'Slavy Avenue'], latitude: 59.8562, longitude: 30.3897 },
  { name: ['Среднеохтинский пр.', 'Okhta Avenue'], latitude: 59.9541, longitude: 30.4178 },
  { name: ['пр. Ветеранов', 'Veterans Avenue'], latitude: 59.8342, longitude: 30.2074 },
];

/**
 * These name a kind of place and not a particular one, so the same name suits sites of different
 * companies and cannot identify a site by itself.
 */
export const SITE_NAMES: readonly Text[] = [
  ['Магазин', 'Shop'],
  ['Офис', 'Office'],
  ['Склад', 'Storeroom'],
  ['Кухня', 'Kitchen'],
  ['Корпус Б', 'Building B'],
];

/**
 * Job titles only, with no person or company attached.
 */
export const POSITIONS: readonly Text[] = [
  ['Управляющий', 'Manager'],
  ['Администратор', 'Receptionist'],
  ['Главный инженер', 'Chief engineer'],
  ['Завхоз', 'Caretaker'],
  ['Бухгалтер', 'Accountant'],
];
