/*
 * Describes six trades, each with its kinds of work, typical problems, equipment and check list. A
 * trade is complete in itself: its problems refer to its own work types and equipment by place,
 * counted from zero, so the same number means something else in the next trade. Following a
 * problem therefore takes the trade first, then the number within it. Texts come in pairs, Russian
 * before English. The trades are separate constants that the exported list gathers at the end, and
 * the data does nothing by itself.
 */
import type { Text } from '../text';

export interface Trade {
  name: Text;
  /**
   * The type of a problem is a place in this list. Add new entries at the end: one put in the
   * middle would move the problems behind it to the wrong kind of work without any error from the
   * compiler, since the places are plain numbers.
   */
  workTypes: Text[];
  /** What clients report: the title, what they wrote, and the places of the work type and equipment kind. */
  problems: { type: number; equipment?: number; title: Text; description: Text }[];
  /**
   * The equipment number of a problem picks an entry here, that is a kind with its maker, and not
   * a particular model. Maker and models are plain strings because they read the same in both
   * languages, while the kind is translated. The lists of models differ in length, so a model has
   * to be chosen by the length of its own list.
   */
  equipment: { kind: Text; maker: string; models: string[] }[];
  /**
   * Steps for the trade as a whole, not for one work type or problem. Their order carries meaning
   * in places: under buildings, the power or water goes off first, and the photo before the work
   * comes ahead of the one after it.
   */
  checkList: Text[];
}

/**
 * The first problem has type 1 and equipment 0, which gives 'Refrigeration repair' on a 'Display
 * fridge'. The leaking air conditioner has them the other way round, type 0 and equipment 1, so
 * mixing up the two fields would still give valid places but the wrong ticket. The last two
 * problems concern an air handling unit and an air curtain, which are not among the equipment, so
 * they leave the number out. The split air conditioner is the only kind with three models.
 */
const climate: Trade = {
  name: ['Климат и холод', 'Climate and refrigeration'],
  workTypes: [
    ['Ремонт кондиционера', 'Air conditioning repair'],
    ['Ремонт холодильного оборудования', 'Refrigeration repair'],
    ['Плановое обслуживание климата', 'Climate maintenance visit'],
  ],
  problems: [
    {
      type: 1,
      equipment: 0,
      title: ['Холодильная витрина не держит температуру', 'Display fridge does not hold its temperature'],
      description: [
        'На термометре +9 при заданных +4. Товар перенесли в соседнюю витрину.',
        'The thermometer shows 9 °C, it is set to 4 °C. We moved the goods to the next cabinet.',
      ],
    },
    {
      type: 0,
      equipment: 1,
      title: ['Кондиционер в серверной течёт', 'Air conditioner in the server room leaks'],
      description: [
        'Вода капает с внутреннего блока на стойку. Подставили ведро, просим приехать сегодня.',
        'Water drips from the indoor unit onto the rack. We put a bucket there, please come today.',
      ],
    },
    {
      type: 1,
      equipment: 2,
      title: ['Морозильная камера покрылась льдом', 'Walk-in freezer is iced up'],
      description: [
        'Дверь закрывается не до конца, наледь на испарителе около 3 см.',
        'The door no longer closes fully, about 3 cm of ice on the evaporator.',
      ],
    },
    {
      type: 0,
      equipment: 1,
      title: ['Шумит наружный блок', 'Outdoor unit is noisy'],
      description: [
        'Жильцы второго этажа жалуются на гул по ночам.',
        'The neighbours on the second floor complain about humming at night.',
      ],
    },
    {
      type: 2,
      title: ['Замена фильтров приточной установки', 'Replace the filters of the air handling unit'],
      description: [
        'Фильтры G4 и F7 привезти с собой, размеры в карточке оборудования.',
        'Bring G4 and F7 filters, the sizes are on the equipment card.',
      ],
    },
    {
      type: 0,
      title: ['Не включается тепловая завеса на входе', 'Air curtain at the entrance does not start'],
      description: [
        'Пульт отвечает, вентилятор не крутится.',
        'The remote control responds, the fan does not turn.',
      ],
    },
  ],
  equipment: [
    { kind: ['Холодильная витрина', 'Display fridge'], maker: 'Nordvik', models: ['NV-1200', 'NV-1800'] },
    {
      kind: ['Сплит-система', 'Split air conditioner'],
      maker: 'Aerona',
      models: ['AS-09', 'AS-12', 'AS-24'],
    },
    { kind: ['Морозильная камера', 'Walk-in freezer'], maker: 'Frostline', models: ['FL-6', 'FL-12'] },
  ],
  checkList: [
    ['Проверить давление хладагента', 'Check the refrigerant pressure'],
    ['Очистить конденсатор', 'Clean the condenser'],
    ['Проверить дренаж', 'Check the drain'],
    ['Измерить температуру на выходе', 'Measure the outlet temperature'],
  ],
};

/**
 * There are only two work types for three kinds of equipment, so type and equipment do not run in
 * step: the dishwasher has equipment 2 but type 1, 'Cooking equipment repair'. A type of 2 would
 * point past the end of the list. The grinder and the fryer have no equipment entry of their own
 * and give no number, though the grinder still counts as 'Coffee machine repair' through type 0.
 */
const kitchen: Trade = {
  name: ['Кухонное оборудование', 'Kitchen equipment'],
  workTypes: [
    ['Ремонт кофемашины', 'Coffee machine repair'],
    ['Ремонт теплового оборудования', 'Cooking equipment repair'],
  ],
  problems: [
    {
      type: 0,
      equipment: 0,
      title: ['Кофемашина не набирает давление', 'Coffee machine does not build up pressure'],
      description: [
        'Манометр стоит на 4 бар, эспрессо льётся водой. Открываемся в 8:00.',
        'The gauge stays at 4 bar, the espresso is watery. We open at 8 am.',
      ],
    },
    {
      type: 1,
      equipment: 1,
      title: ['Пароконвектомат показывает ошибку E12', 'Combi oven shows error E12'],
      description: [
        'Ошибка появляется через десять минут после включения, перезапуск не помогает.',
        'The error comes ten minutes after switching on, a restart does not help.',
      ],
    },
    {
      type: 1,
      equipment: 2,
      title: ['Посудомоечная машина не сливает воду', 'Dishwasher does not drain'],
      description: ['Фильтр чистили, шланг не перегнут.', 'We cleaned the filter, the hose is not bent.'],
    },
    {
      type: 0,
      title: ['Кофемолка мелет слишком крупно', 'Grinder is too coarse'],
      description: [
        'Регулировка не меняет помол, возможно, износились жернова.',
        'Adjusting changes nothing, perhaps the burrs are worn.',
      ],
    },
    {
      type: 1,
      title: ['Фритюрница отключает автомат', 'Fryer trips the circuit breaker'],
      description: [
        'Автомат выбивает при нагреве выше 120 градусов.',
        'The breaker trips as soon as the oil gets hotter than 120 °C.',
      ],
    },
  ],
  equipment: [
    { kind: ['Кофемашина', 'Coffee machine'], maker: 'Bellavera', models: ['Duo 2', 'Trio 3'] },
    { kind: ['Пароконвектомат', 'Combi oven'], maker: 'Kochwerk', models: ['KW 6', 'KW 10'] },
    { kind: ['Посудомоечная машина', 'Dishwasher'], maker: 'Klarspyl', models: ['H40', 'H60'] },
  ],
  checkList: [
    ['Очистить группы', 'Clean the group heads'],
    ['Заменить уплотнения', 'Replace the gaskets'],
    ['Проверить жёсткость воды', 'Check the water hardness'],
    ['Сделать пробный пролив', 'Make a test run'],
  ],
};

/**
 * Two problems may share both numbers: the silent till and the barcode scanner each have type 1
 * and equipment 0, 'Till repair' on a 'Till'. Only the texts tell them apart, so the numbers
 * cannot serve as a key. The printer that jams has type 0, which files it under 'Workplace
 * set-up'. The new workplace names no equipment, as nothing is there to repair yet.
 */
const computers: Trade = {
  name: ['Кассы и компьютеры', 'Tills and computers'],
  workTypes: [
    ['Настройка рабочего места', 'Workplace set-up'],
    ['Ремонт кассы', 'Till repair'],
    ['Сеть и связь', 'Network'],
  ],
  problems: [
    {
      type: 1,
      equipment: 0,
      title: ['Касса не печатает чеки', 'Till does not print receipts'],
      description: [
        'Лента заправлена, лампочка мигает красным. Работает одна касса из трёх.',
        'The paper is in, the light flashes red. Only one of three tills works.',
      ],
    },
    {
      type: 2,
      equipment: 2,
      title: ['Нет интернета в торговом зале', 'No internet on the sales floor'],
      description: [
        'Пропал после ночной грозы, в кабинете директора сеть есть.',
        "Gone since last night's thunderstorm, the manager's office still has it.",
      ],
    },
    {
      type: 0,
      title: ['Подготовить место для нового сотрудника', 'Set up a workplace for a new colleague'],
      description: [
        'Компьютер, два монитора и телефон. Выходит в понедельник.',
        'A computer, two screens and a phone. Starts on Monday.',
      ],
    },
    {
      type: 1,
      equipment: 0,
      title: ['Сканер штрихкодов не читает этикетки', 'Barcode scanner does not read labels'],
      description: [
        'Не читает мелкие коды на ценниках, крупные читает.',
        'It misses the small codes on price tags, large ones are fine.',
      ],
    },
    {
      type: 0,
      equipment: 1,
      title: ['Принтер зажёвывает бумагу', 'Printer jams'],
      description: ['Каждый третий лист. Ролики протирали.', 'Every third sheet. We wiped the rollers.'],
    },
  ],
  equipment: [
    { kind: ['Касса', 'Till'], maker: 'Tallia', models: ['POS 300', 'POS 500'] },
    { kind: ['Принтер', 'Printer'], maker: 'Papyra', models: ['L210', 'L450'] },
    { kind: ['Маршрутизатор', 'Router'], maker: 'Netlund', models: ['R4', 'R8'] },
  ],
  checkList: [
    ['Обновить программу', 'Update the software'],
    ['Проверить кабели', 'Check the cables'],
    ['Напечатать пробный чек', 'Print a test receipt'],
  ],
};

/**
 * Each problem here names its equipment, unlike in the other trades. Three of the four point at
 * the passenger lift with 0, and the doors are the only ones with 1. The dark call button has type
 * 1, so it goes to 'Lift inspection' together with the monthly visit, while the lift stuck between
 * floors has type 0, 'Emergency call'.
 */
const lifts: Trade = {
  name: ['Лифты и двери', 'Lifts and doors'],
  workTypes: [
    ['Аварийный вызов', 'Emergency call'],
    ['Осмотр лифта', 'Lift inspection'],
    ['Ремонт автоматических дверей', 'Automatic door repair'],
  ],
  problems: [
    {
      type: 0,
      equipment: 0,
      title: ['Лифт остановился между этажами', 'Lift stopped between two floors'],
      description: [
        'Людей внутри нет. Диспетчер отключил питание.',
        'Nobody is inside. The dispatcher switched the power off.',
      ],
    },
    {
      type: 2,
      equipment: 1,
      title: ['Автоматические двери не закрываются', 'Automatic doors do not close'],
      description: [
        'Открываются и стоят, в холле холодно.',
        'They open and stay open, it is cold in the hall.',
      ],
    },
    {
      type: 1,
      equipment: 0,
      title: ['Ежемесячный осмотр лифтов', 'Monthly inspection of the lifts'],
      description: [
        'Два пассажирских и грузовой. Ключи от машинного помещения у охраны.',
        'Two passenger lifts and a goods lift. The guards have the key of the machine room.',
      ],
    },
    {
      type: 1,
      equipment: 0,
      title: ['Не горит кнопка вызова на 4 этаже', 'Call button on the 4th floor is dark'],
      description: ['Лифт приезжает, подсветки нет.', 'The lift comes, but the button does not light up.'],
    },
  ],
  equipment: [
    { kind: ['Пассажирский лифт', 'Passenger lift'], maker: 'Altura', models: ['P630', 'P1000'] },
    { kind: ['Автоматические двери', 'Automatic doors'], maker: 'Slidor', models: ['S2', 'S4'] },
  ],
  checkList: [
    ['Проверить ловители', 'Check the safety gear'],
    ['Проверить связь с диспетчером', 'Check the line to the dispatcher'],
    ['Смазать направляющие', 'Grease the guide rails'],
    ['Осмотреть канаты', 'Inspect the ropes'],
  ],
};

/**
 * Just two of the five problems name equipment: the leaking pipe with 1, 'Pump station', and the
 * flickering lights with 0, 'Switchboard'. The other three show that a ticket can do without it.
 * Type 1, 'Plumbing', covers three problems, among them reading the meters, although that also
 * includes heating and electricity, because a problem has room for one work type only.
 */
const building: Trade = {
  name: ['Здания и сети', 'Buildings'],
  workTypes: [
    ['Электрика', 'Electrics'],
    ['Сантехника', 'Plumbing'],
    ['Мелкий ремонт', 'Small repairs'],
  ],
  problems: [
    {
      type: 1,
      equipment: 1,
      title: ['Течёт труба в подвале', 'Pipe leaks in the basement'],
      description: [
        'У стояка № 2, воды на полу по щиколотку. Связи в подвале нет.',
        'At riser no. 2, ankle-deep water on the floor. There is no phone signal down there.',
      ],
    },
    {
      type: 0,
      equipment: 0,
      title: ['Мигает свет в коридоре', 'Corridor lights flicker'],
      description: ['Три светильника у лестницы.', 'Three lamps near the stairs.'],
    },
    {
      type: 1,
      title: ['Засор в санузле на 2 этаже', 'Blocked drain in the 2nd floor bathroom'],
      description: ['Раковина и душ, сантехник уже был в мае.', 'Sink and shower, a plumber came in May.'],
    },
    {
      type: 1,
      title: ['Снять показания счётчиков', 'Read the meters'],
      description: [
        'Вода, тепло и электричество, фотографии приложить.',
        'Water, heating and electricity, attach photos.',
      ],
    },
    {
      type: 2,
      title: ['Сломан доводчик двери', 'Door closer is broken'],
      description: ['Дверь хлопает, стекло треснуло.', 'The door slams, the glass is cracked.'],
    },
  ],
  equipment: [
    { kind: ['Электрощит', 'Switchboard'], maker: 'Voltaris', models: ['V-24', 'V-48'] },
    { kind: ['Насосная станция', 'Pump station'], maker: 'Aquilo', models: ['PS-3', 'PS-5'] },
  ],
  checkList: [
    ['Отключить питание или воду', 'Switch off power or water'],
    ['Сфотографировать до работы', 'Take a photo before the work'],
    ['Сфотографировать после работы', 'Take a photo after the work'],
  ],
};

/**
 * The equipment number is left out for the fire extinguishers, since neither an alarm panel nor a
 * camera fits; they still need a type and take 0, 'Fire alarm'. The false alarms and the quarterly
 * test share type 0 and equipment 0, so here too a pair of numbers stands for more than one
 * problem.
 */
const safety: Trade = {
  name: ['Безопасность', 'Safety systems'],
  workTypes: [
    ['Пожарная сигнализация', 'Fire alarm'],
    ['Видеонаблюдение', 'Video surveillance'],
  ],
  problems: [
    {
      type: 0,
      equipment: 0,
      title: ['Ложные срабатывания датчика дыма', 'Smoke detector gives false alarms'],
      description: [
        'Датчик 14 в кладовой, третий раз за неделю.',
        'Detector 14 in the storeroom, the third time this week.',
      ],
    },
    {
      type: 1,
      equipment: 1,
      title: ['Камера у входа не показывает', 'Entrance camera shows no picture'],
      description: ['Чёрный экран со вчерашнего вечера.', 'A black screen since last night.'],
    },
    {
      type: 0,
      equipment: 0,
      title: ['Квартальная проверка сигнализации', 'Quarterly alarm test'],
      description: [
        'Предупредить охрану за час, подписать акт.',
        'Warn the guards an hour before, have the report signed.',
      ],
    },
    {
      type: 0,
      title: ['Просрочены огнетушители', 'Fire extinguishers are out of date'],
      description: ['Шесть штук на этаже продаж.', 'Six of them on the sales floor.'],
    },
  ],
  equipment: [
    { kind: ['Прибор сигнализации', 'Alarm panel'], maker: 'Vigilo', models: ['A8', 'A16'] },
    { kind: ['Камера', 'Camera'], maker: 'Oculon', models: ['C2', 'C4'] },
  ],
  checkList: [
    ['Проверить питание и батарею', 'Check power and battery'],
    ['Проверить датчики по списку', 'Test the detectors on the list'],
    ['Записать показания в журнал', 'Write the readings into the log'],
  ],
};

/**
 * Has to come after the six constants, as it reads them while the module loads. The list holds the
 * trades themselves and not copies. Together they offer 29 problems, but between four and six per
 * trade, so a place in one trade's problems may not exist in another: place 5 is found only under
 * climate.
 */
export const TRADES: readonly Trade[] = [climate, kitchen, computers, lifts, building, safety];
